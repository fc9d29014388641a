// Takes paint away where the brush's picture is dense, from a canvas that is drawn into.
#pragma shader Painter/EraseShader
#pragma texture _MainTex white
#pragma value _Color 1 1 1 1

#pragma pass
#pragma blend Zero OneMinusSourceAlpha

#pragma fragment
void main() { result = texture(_MainTex, uv) * tint; }
