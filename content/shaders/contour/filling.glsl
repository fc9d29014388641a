// A part of the older drawing engine while its canvas shows the painting: the filling alone.
#pragma shader Custom/FillingShader
#pragma in-place
#pragma texture _MainTex white
#pragma value _FillingAlpha 0 0 0 0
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
    result = vec4(_ColorR.rgb, 1.0) * area * _FillingAlpha.x * tint;
}
