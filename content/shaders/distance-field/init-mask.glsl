#pragma shader Vuro.ToolKit.Painting/DistanceField/InitMask
#pragma texture _MainTex white
// Least alpha, least brightness, and a 1 for each of the two that counts.
#pragma value _Target 0.5 0 1 0
// 1 marks what is outside.
#pragma value _Invert 0 0 0 0

#pragma pass
#pragma blend One Zero

#pragma fragment
// A field holds for each pixel the place of its nearest seed: x in red and green, y in blue and alpha, all bits set for none.
vec4 pack(ivec2 seed) { return vec4(seed.x & 255, seed.x >> 8, seed.y & 255, seed.y >> 8) / 255.0; }

void main() {
    ivec2 here = ivec2(gl_FragCoord.xy);
    vec4 color = texelFetch(_MainTex, here, 0);
    vec2 levels = vec2(color.a, max(color.r, max(color.g, color.b)) / max(color.a, 1.0 / 255.0));
    bool inside = all(greaterThanEqual(levels * _Target.zw, _Target.xy * _Target.zw));
    result = inside != (_Invert.x > 0.5) ? pack(here) : vec4(1);
}
