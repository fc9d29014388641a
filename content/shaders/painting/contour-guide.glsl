// Soft dots along the lines that are still to be painted.
#pragma shader Vuro.ToolKit.Painting/ContourGuide
#pragma value _Color 1 1 1 1

#pragma pass

#pragma fragment
void main() { result = tint * (1.0 - smoothstep(0.6, 1.0, length(uv * 2.0 - 1.0))); }
