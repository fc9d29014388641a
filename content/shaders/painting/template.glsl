// A part that nobody has painted yet: its lines on empty paper.
#pragma shader Vuro.ToolKit.Painting/Template
#pragma in-place
// The template's distances: red filling areas, green the paintable zone, blue the lines; a half on an edge, more inside.
#pragma texture _LayersTex white
// The width of an edge in values of that texture.
#pragma value _Blur 0.05 0 0 0
#pragma value _FillingColor 1 1 1 1
#pragma value _ContourColor 0.79 0.8 0.84 1
#pragma value _Color 1 1 1 1
// From 0 to 1 while a painting appears on top: above 0 when that shows the same picture, below when it begins blank.
#pragma value _Fade 0 0 0 0
#pragma keywords USE_FADE

#pragma pass

#pragma fragment
float inside(float distance) { return clamp((distance - 0.5) / max(_Blur.x, 0.00001) + 0.5, 0.0, 1.0); }

void main() {
    vec4 layers = texture(_LayersTex, uv);
    vec4 line = premultiplied(_ContourColor) * inside(layers.b);
    result = line + premultiplied(_FillingColor) * inside(layers.r) * (1.0 - line.a);
#ifdef USE_FADE
    float faded = abs(_Fade.x);
    result *= (1.0 - faded) / (_Fade.x > 0.0 ? max(1.0 - faded * result.a, 0.00001) : 1.0);
#endif
    result *= tint;
}
