// A part with the child's painting.
#pragma shader Vuro.ToolKit.Painting/UserSketch
#pragma in-place
#pragma texture _MainTex white
#pragma value _Color 1 1 1 1
// From 0 to 1 while the part is painted on again: above 0 when that begins with the same picture, below when it begins blank.
#pragma value _Fade 0 0 0 0
#pragma keywords USE_FADE

#pragma pass

#pragma fragment
void main() {
    result = texture(_MainTex, uv);
#ifdef USE_FADE
    float faded = abs(_Fade.x);
    result *= (1.0 - faded) / (_Fade.x > 0.0 ? max(1.0 - faded * result.a, 0.00001) : 1.0);
#endif
    result *= tint;
}
