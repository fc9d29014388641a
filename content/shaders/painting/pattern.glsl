// A splat that uncovers a picture, which repeats over the whole canvas.
#pragma shader Vuro.ToolKit.Painting/Brush/Pattern
#pragma texture _MainTex white
// Its placement: twice the scale makes it half as large as its own pixels.
#pragma texture _PictureTex white
#pragma value _Color 1 1 1 1

#pragma pass

#pragma fragment
void main() {
    vec2 place = gl_FragCoord.xy / vec2(textureSize(_PictureTex, 0)) * _PictureTex_ST.xy + _PictureTex_ST.zw;
    // Where it begins again, its smaller copies would show as a line.
    vec4 picture = textureLod(_PictureTex, fract(place), log2(max(_PictureTex_ST.x, 1.0)));
    result = picture * texture(_MainTex, uv).a * tint;
}
