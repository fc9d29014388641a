#pragma shader Vuro.ToolKit.Painting/DistanceField/InitMask
#pragma texture _MainTex white
// Least alpha, least brightness, and a 1 for each of the two that counts.
#pragma value _Target 0.5 0 1 0
// 1 marks what is outside.
#pragma value _Invert 0 0 0 0

#pragma pass
#pragma blend One Zero

#pragma fragment
// Straight neighbours first: they are nearer.
const ivec2 ways[8] = ivec2[8](ivec2(-1, 0), ivec2(1, 0), ivec2(0, -1), ivec2(0, 1),
    ivec2(-1, -1), ivec2(1, -1), ivec2(-1, 1), ivec2(1, 1));

// A field holds for each pixel the place of its nearest seed: x in red and green, y in blue and alpha, all bits set for none.
vec4 pack(ivec2 seed) { return vec4(seed.x & 255, seed.x >> 8, seed.y & 255, seed.y >> 8) / 255.0; }

bool isSeed(ivec2 place) {
    vec4 color = texelFetch(_MainTex, place, 0);
    vec2 levels = vec2(color.a, max(color.r, max(color.g, color.b)) / max(color.a, 1.0 / 255.0));
    bool inside = all(greaterThanEqual(levels * _Target.zw, _Target.xy * _Target.zw));
    return inside != (_Invert.x > 0.5);
}

void main() {
    ivec2 here = ivec2(gl_FragCoord.xy), size = textureSize(_MainTex, 0);
    if (isSeed(here)) {
        result = pack(here);
        return;
    }
    // Seeds that begin a pixel wide are hardly ever lost between the jumps.
    result = vec4(1);
    for (int i = 0; i < 8; i++) {
        ivec2 place = here + ways[i];
        if (any(lessThan(place, ivec2(0))) || any(greaterThanEqual(place, size)) || !isSeed(place)) continue;
        result = pack(place);
        return;
    }
}
