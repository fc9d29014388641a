#pragma shader Vector/Ink
#pragma value _Color 1 1 1 1

#pragma pass

#pragma vertex
out vec4 tint;
void main() {
    // uv0: the way out of the shape; then half the thickness of the line there, or -1 on the rim.
    vec2 way = (objectToClip * vec4(uv0.xy, 0, 0)).xy * targetSize / 2;
    float pixelsPerUnit = length(way) / max(length(uv0.xy), 1e-9);
    float room = max(uv0.z, 0) * pixelsPerUnit;
    float pixels = uv0.z < 0 ? 0.5 : -min(room, 0.5);
    gl_Position = objectToClip * vec4(position, 1);
    gl_Position.xy += way / max(pixelsPerUnit, 1e-9) * pixels * 2 / targetSize * gl_Position.w;
    // A line thinner than a pixel covers only a part of it.
    tint = premultiplied(color) * premultiplied(_Color) * min(2 * room / (room + 0.5), 1);
}

#pragma fragment
in vec4 tint;
void main() { result = tint; }
