// Brings one picture nearer to another, by the alpha of the colour.
#pragma shader Vuro.ToolKit.Painting/LerpLayer
#pragma texture _MainTex white
#pragma value _Color 1 1 1 1

#pragma pass
#pragma blend ConstantAlpha OneMinusConstantAlpha

#pragma fragment
void main() { result = texture(_MainTex, uv); }
