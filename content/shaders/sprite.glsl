#pragma shader Sprites/Default
#pragma texture _MainTex white
#pragma texture _AlphaTex white
#pragma value _Color 1 1 1 1

#pragma pass

#pragma fragment
void main() { result = texture(_MainTex, uv) * tint; }
