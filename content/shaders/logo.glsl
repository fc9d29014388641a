// The pen that writes the logo, and the sheets that it writes on. On a sharp one the soft spots of the pen run together, and
// their edge is sharp.
#pragma shader Vuro.Toolkit.Logo/LogoDraw
#pragma in-place
#pragma texture _MainTex white
#pragma value _Color 1 1 1 1
#pragma keywords SHARP

#pragma pass

#pragma fragment
void main() {
    vec4 ink = texture(_MainTex, uv);
#ifdef SHARP
    float edge = 0.3, amount = clamp((ink.a - edge) / max(fwidth(ink.a), 0.001) + 0.5, 0.0, 1.0);
    ink *= amount / max(ink.a, 0.001);
#endif
    result = ink * tint;
}
