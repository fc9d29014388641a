// A splat that takes paint away.
#pragma shader Vuro.ToolKit.Painting/Brush/Erase
#pragma texture _MainTex white

#pragma pass
#pragma blend Zero OneMinusSourceAlpha

#pragma fragment
void main() { result = texture(_MainTex, uv) * tint.a; }
