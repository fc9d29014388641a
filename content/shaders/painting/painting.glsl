// A part while it is being painted, and the finished picture that is measured and saved.
#pragma shader Vuro.ToolKit.Painting/Painting
#pragma in-place
// The paint, and the paint as it was before the strokes that are still going on.
#pragma texture _MainTex white
#pragma texture _BkgTex black
#pragma value _Opacity 1 0 0 0
#pragma texture _FillTex black
#pragma value _FillingColor 1 1 1 1
// 1 shows the template's own areas in place of the fillings.
#pragma value _UseFillTemplate 0 0 0 0
// The template's distances: red filling areas, green the paintable zone, blue the lines; a half on an edge, more inside.
// Where the alpha is low, there are dashes.
#pragma texture _LayersTex white
// The width of an edge in values of that texture.
#pragma value _Blur 0.05 0 0 0
#pragma value _ZoneColor 0 0 0 0
#pragma value _ContourColor 0 0 0 0
#pragma value _DashColor 0 0 0 0
// The lines once more, only on top of paint: where a second colour may go.
#pragma value _GuideColor 0 0 0 0
// By so much thinner than they were drawn, in values of the distances.
#pragma value _GuideInset 0 0 0 0
#pragma value _Color 1 1 1 1
// Fillings lie below the zone's colour, or on it: cut at the edge of the zone, or not.
#pragma keywords _FILLINGORDER_INZONE _FILLINGORDER_OVERZONE USE_DITHERING

#pragma pass

#pragma fragment
float inside(float distance) { return clamp((distance - 0.5) / max(_Blur.x, 0.00001) + 0.5, 0.0, 1.0); }

vec4 over(vec4 top, vec4 below) { return top + below * (1.0 - top.a); }

// Sixteen levels for each channel, mixed in a pattern of four by four pixels.
vec4 dithered(vec4 color) {
    ivec2 p = ivec2(gl_FragCoord.xy) & 3, q = p >> 1;
    int order = ((p.x ^ p.y) & 1) * 8 + (p.y & 1) * 4 + (q.x ^ q.y) * 2 + q.y;
    return floor(color * 15.0 + (float(order) + 0.5) / 16.0) / 15.0;
}

void main() {
    vec4 layers = texture(_LayersTex, uv);
    float inZone = inside(layers.g);

    // A picture that is painted on again was cut at the edge before; cutting it only where it reaches beyond keeps its soft rim.
    vec4 paint = mix(texture(_BkgTex, uv), texture(_MainTex, uv), _Opacity.x);
    paint *= min(1.0, inZone / max(paint.a, 0.0001));

    vec4 fill = _UseFillTemplate.x < 0.5
        ? texture(_FillTex, uv) * vec4(_FillingColor.rgb, 1) * _FillingColor.a
        : premultiplied(_FillingColor) * inside(layers.r);
    vec4 zone = premultiplied(_ZoneColor) * inZone;
#if defined(_FILLINGORDER_INZONE)
    result = over(fill * inZone, zone);
#elif defined(_FILLINGORDER_OVERZONE)
    result = over(fill, zone);
#else
    result = over(zone, fill);
#endif
    result = over(premultiplied(_ContourColor) * inside(layers.b), result);
    result = over(premultiplied(_DashColor) * (1.0 - layers.a), result);
    result = over(paint, result);
    result = over(premultiplied(_GuideColor) * inside(layers.b - _GuideInset.x) * paint.a, result) * tint;
#ifdef USE_DITHERING
    result = dithered(result);
#endif
}
