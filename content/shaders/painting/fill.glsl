// Fills all that may be painted of a part: the main texture is its template's distances, of which green is that zone.
#pragma shader Vuro.ToolKit.Painting/Brush/Fill
#pragma texture _MainTex white
#pragma value _Color 1 1 1 1

#pragma pass

#pragma fragment
void main() {
    float distance = texture(_MainTex, uv).g;
    result = tint * clamp((distance - 0.5) / max(fwidth(distance), 0.00001) + 0.5, 0.0, 1.0);
}
