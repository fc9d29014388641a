// A splat of a pencil: it leaves colour only where the tip presses harder than the paper is deep, so grains of white remain.
#pragma shader Vuro.ToolKit.Painting/Brush/Pencil
// How hard each place of the tip presses.
#pragma texture _MainTex white
// How deep the paper is, in alpha; 256 by 256 pixels, which repeat.
#pragma texture _PaperTex black
// Light and dark grains: how much darker the deepest paper makes the colour.
#pragma value _Shade 0.1 0 0 0
#pragma value _Color 1 1 1 1

#pragma pass

#pragma fragment
void main() {
    float depth = texelFetch(_PaperTex, ivec2(gl_FragCoord.xy) & 255, 0).a;
    float cover = clamp((texture(_MainTex, uv).a * tint.a - depth) * 4.0, 0.0, 1.0);
    vec3 color = tint.rgb / max(tint.a, 0.001);
    result = vec4(color * (1.0 - _Shade.x * depth), 1.0) * cover;
}
