#pragma shader Vuro.ToolKit.Painting/DistanceField/JumpFlood4
#pragma texture _MainTex black
// The distance of the jump as a share of the longer side.
#pragma value _StepScale 0 0 0 0

#pragma pass
#pragma blend One Zero

#pragma fragment
const ivec2 ways[4] = ivec2[4](ivec2(-1, 0), ivec2(1, 0), ivec2(0, -1), ivec2(0, 1));

ivec2 seedAt(ivec2 place) {
    ivec4 bytes = ivec4(texelFetch(_MainTex, place, 0) * 255.0 + 0.5);
    return bytes.xz + bytes.yw * 256;
}

void main() {
    ivec2 size = textureSize(_MainTex, 0), here = ivec2(gl_FragCoord.xy);
    // Halved down from a little more than half the size, the jumps reach across. The last ones, of two pixels and of one,
    // are made together, which finds most of the seeds that were lost between the longer jumps.
    float reach = _StepScale.x * float(max(size.x, size.y) + 1);
    int jump = reach <= 2.0 ? 2 : int(reach + 0.5);
    vec4 best = texelFetch(_MainTex, here, 0);
    vec2 way = vec2(seedAt(here) - here);
    float least = dot(way, way);
    for (int i = 0; i < (jump > 2 ? 4 : 8); i++) {
        ivec2 place = here + ways[i % 4] * (i < 4 ? jump : 1);
        if (any(lessThan(place, ivec2(0))) || any(greaterThanEqual(place, size))) continue;
        // "None" reads as a place far outside, so that any true seed is nearer.
        way = vec2(seedAt(place) - here);
        float distance = dot(way, way);
        if (distance >= least) continue;
        least = distance;
        best = texelFetch(_MainTex, place, 0);
    }
    result = best;
}
