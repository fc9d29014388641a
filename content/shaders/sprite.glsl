// A picture, tinted by the material's colour and the corners' colours: the shader for nearly everything flat.
#pragma shader Sprites/Default
#pragma shader Unlit/TintedTextureShader
#pragma shader Painter/PaintShader
#pragma shader VuroUber/RGBA/T/Blend: Alpha
#pragma shader VuroUber/RGB+A/TC/Blend: Alpha
#pragma in-place
#pragma texture _MainTex white
#pragma value _Color 1 1 1 1

#pragma pass

#pragma fragment
void main() { result = texture(_MainTex, uv) * tint; }
