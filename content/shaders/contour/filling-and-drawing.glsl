// A part of the older drawing engine: its filling, and the painting on it, whose colours are plain.
#pragma shader Contour/FillingAndDrawing
#pragma in-place
// Red is the area to be filled: a ready shape, or distances with a half on the edge.
#pragma texture _MainTex white
#pragma texture _PaintingTex black
#pragma value _FillingAlpha 0 0 0 0
#pragma value _PaintingAlpha 0 0 0 0
#pragma value _ColorR 1 1 1 1
#pragma value _Color 1 1 1 1
#pragma keywords VECTOR_ON VECTOR_OFF

#pragma pass

#pragma fragment
void main() {
    float area = texture(_MainTex, uv).r;
#ifdef VECTOR_ON
    area = clamp((area - 0.5) / max(fwidth(area), 0.00001), 0.0, 1.0);
#endif
    vec4 paint = premultiplied(texture(_PaintingTex, uv)) * _PaintingAlpha.x;
    vec4 filling = vec4(_ColorR.rgb, 1.0) * area * _FillingAlpha.x;
    result = (paint + filling * (1.0 - paint.a)) * tint;
}
