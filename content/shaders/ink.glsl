// Drawings that stay crisp at any size: their edges fade over just one pixel of the screen. The README says what the mesh must hold.
#pragma shader Vector/Ink
#pragma value _Color 1 1 1 1

#pragma pass

#pragma vertex
out vec4 tint;

void main() {
    gl_Position = objectToClip * vec4(position, 1);
    tint = premultiplied(color) * premultiplied(_Color) * uv1.z;

    // Where the mesh's x and y point on the screen, in pixels; an edge stays at a right angle to its normal.
    vec2 halfSize = targetSize / 2, x = objectToClip[0].xy * halfSize, y = objectToClip[1].xy * halfSize;
    vec2 normal = vec2(y.y * uv1.x - x.y * uv1.y, x.x * uv1.y - y.x * uv1.x) * sign(x.x * y.y - x.y * y.x);
    if (normal != vec2(0)) gl_Position.xy += normalize(normal) * length(uv1.xy) * (0.5 - uv1.z) / halfSize;
}

#pragma fragment
in vec4 tint;
void main() { result = tint; }
