#pragma shader Vuro.ToolKit.Painting/DistanceField/MedialAxis
#pragma texture _MainTex black

// Both passes write red 128 on the axis, green 128 where it lies between opposite edges, and the distance to the edge in
// blue (low byte) and alpha.
const ivec2 ways[8] = ivec2[8](ivec2(-1, 0), ivec2(1, 0), ivec2(0, -1), ivec2(0, 1),
    ivec2(-1, -1), ivec2(1, -1), ivec2(-1, 1), ivec2(1, 1));
const float mark = 128.0 / 255.0;

ivec4 bytesAt(ivec2 place) { return ivec4(texelFetch(_MainTex, place, 0) * 255.0 + 0.5); }

bool isOutside(ivec2 place) {
    return any(lessThan(place, ivec2(0))) || any(greaterThanEqual(place, textureSize(_MainTex, 0)));
}

#pragma pass
#pragma blend One Zero

#pragma fragment
vec2 seedAt(ivec2 place) {
    ivec4 bytes = bytesAt(place);
    return vec2(bytes.xz + bytes.yw * 256);
}

void main() {
    ivec2 here = ivec2(gl_FragCoord.xy);
    vec2 place = vec2(here), seed = seedAt(here);
    float radius = distance(place, seed), widest = 0.0, growth = 0.0;
    for (int i = 0; i < 8 && radius > 0.0; i++) {
        if (isOutside(here + ways[i])) continue;
        vec2 next = place + vec2(ways[i]), other = seedAt(here + ways[i]);
        growth = max(growth, (distance(next, other) - radius) / distance(next, place));
        // Of two side by side whose nearest edges lie apart, the axis takes the one on the near side of the middle line.
        if (i < 4 && dot(seed - other, seed + other - place - next) >= 0.0) widest = max(widest, distance(seed, other));
    }
    bool isAxis = widest > max(radius, 1.5);
    // Steps in a slanting edge look like middles, but there the way to the edge still grows quickly.
    bool isCore = widest > max(1.7 * radius, 1.5) && growth < 0.6;
    int size = int(radius + 0.5);
    result = vec4(isAxis ? mark : 0.0, isCore ? mark : 0.0, float(size & 255) / 255.0, float(size >> 8) / 255.0);
}

#pragma pass
#pragma blend One Zero

#pragma fragment
// Lone pixels are no line, but a lone middle is that of a disc.
void main() {
    ivec2 here = ivec2(gl_FragCoord.xy);
    int neighbours = 0;
    for (int i = 0; i < 8; i++)
        if (!isOutside(here + ways[i]) && bytesAt(here + ways[i]).r > 127) neighbours++;
    vec4 own = texelFetch(_MainTex, here, 0);
    result = neighbours > 0 || own.g > 0.4 ? own : vec4(0, 0, own.zw);
}
