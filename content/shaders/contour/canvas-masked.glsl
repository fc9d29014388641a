// A tile of the older drawing engine's canvas that shows paint only where the template takes it.
#pragma shader Painter/CanvasMaskedShader
#pragma in-place
#pragma texture _MainTex white
#pragma value _Color 1 1 1 1
// Green is what may be painted: a ready shape, or distances with a half on the edge. It lies elsewhere, but never changes.
#pragma texture _MaskTex white
// Where the mask lies on the canvas: x, y, width, height in its pixels.
#pragma value _OffsetSize 0 0 1 1
#pragma keywords VECTOR_ON VECTOR_OFF

#pragma pass

#pragma vertex
out vec2 uv;
out vec2 place;
out vec4 tint;
void main() {
    gl_Position = objectToClip * vec4(position, 1);
    uv = uv0.xy;
    place = (uv1.xy - _OffsetSize.xy) / _OffsetSize.zw;
    tint = premultiplied(color) * premultiplied(_Color);
}

#pragma fragment
in vec2 uv;
in vec2 place;
in vec4 tint;
void main() {
    float mask = texture(_MaskTex, place).g;
#ifdef VECTOR_ON
    mask = clamp((mask - 0.5) / max(fwidth(mask), 0.00001), 0.0, 1.0);
#endif
    // Tiles reach beyond the template.
    vec2 beyond = abs(place - 0.5);
    mask *= step(max(beyond.x, beyond.y), 0.5);
    vec4 paint = texture(_MainTex, uv);
    result = premultiplied(vec4(paint.rgb, min(paint.a, mask))) * tint;
}
