// A whole picture, as large as it fits into the splat. On a plain mesh it shows how the sticker will look.
#pragma shader Vuro.ToolKit.Painting/Brush/Sticker
#pragma texture _PictureTex white
#pragma texture _MainTex white
#pragma value _Color 1 1 1 1

#pragma pass

#pragma vertex
out vec2 corner;
out vec4 tint;
void main() {
    gl_Position = objectToClip * vec4(position, 1);
    // Splats say in their second coordinates where on them a place lies.
    corner = uv1.z > 0.5 ? uv1.xy : uv0.xy;
    tint = premultiplied(color) * premultiplied(_Color);
}

#pragma fragment
in vec2 corner;
in vec4 tint;
void main() {
    vec2 size = vec2(textureSize(_PictureTex, 0));
    vec2 place = (corner - 0.5) * max(size.x, size.y) / size + 0.5;
    vec2 beyond = abs(place - 0.5);
    result = texture(_PictureTex, place) * tint * step(max(beyond.x, beyond.y), 0.5);
}
