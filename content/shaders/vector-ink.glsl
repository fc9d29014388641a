#pragma shader Vector/Ink
#pragma value _Color 1 1 1 1

#pragma pass

#pragma vertex
out vec4 tint;
out vec3 pen;
void main() {
    bool isPen = uv0.z <= -2;
    vec2 way = (objectToClip * vec4(uv0.xy, 0, 0)).xy * targetSize / 2;
    float pixelsPerUnit = length(way) / max(length(uv0.xy), 1e-9);
    float room = max(isPen ? -2 - uv0.z : uv0.z, 0) * pixelsPerUnit;
    float pixels = isPen ? room + 0.5 : uv0.z < 0 ? 0.5 : -min(room, 0.5);
    gl_Position = objectToClip * vec4(position, 1);
    gl_Position.xy += way / max(pixelsPerUnit, 1e-9) * pixels * 2 / targetSize * gl_Position.w;
    tint = premultiplied(color) * premultiplied(_Color);
    pen = vec3(0, 0, 1);
    // Left and right take turns; only the corners of a round end lie this far out.
    if (isPen) pen = vec3((gl_VertexID & 1) == 0 ? pixels : -pixels, dot(uv0.xy, uv0.xy) > 1.5 ? pixels : 0, pixels);
    // What is thinner than a pixel covers only a part of it.
    else tint *= min(2 * room / (room + 0.5), 1);
}

#pragma fragment
in vec4 tint;
in vec3 pen;
void main() { result = tint * clamp(pen.z - length(pen.xy), 0, min(2 * pen.z - 1, 1)); }
