// Triangles in the colours of their corners, with edges as hard as the pixels.
#pragma shader Unlit/VertexColor
#pragma value _Color 1 1 1 1

#pragma pass

#pragma fragment
void main() { result = tint; }
