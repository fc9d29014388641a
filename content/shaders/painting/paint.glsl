// A splat of a brush in its colour; also puts a brush's pictures together.
#pragma shader Vuro.ToolKit.Painting/Brush/Paint
#pragma shader Vuro.ToolKit.Painting/BrushBaker
#pragma texture _MainTex white
#pragma value _Color 1 1 1 1

#pragma pass

#pragma fragment
void main() { result = texture(_MainTex, uv) * tint; }
