// Fills a polygon given as triangles round one corner: exactly where they lie over each other an odd number of times.
#pragma shader Vuro.ToolKit.Painting/FillingNegate
#pragma texture _MainTex white
#pragma value _Color 1 1 1 1
// The template's distances: nothing is filled outside the paintable zone (green). White lets everything pass.
#pragma texture _LayersTex white
#pragma value _Blur 0 0 0 0

#pragma pass
#pragma stencil Toggle
#pragma mask None

#pragma fragment
void main() { result = vec4(1.0); }

#pragma pass
#pragma stencil Toggled

#pragma fragment
void main() {
    float zone = texture(_LayersTex, uv * _LayersTex_ST.xy + _LayersTex_ST.zw).g;
    result = texture(_MainTex, uv) * tint * clamp((zone - 0.5) / max(_Blur.x, 0.00001) + 0.5, 0.0, 1.0);
}
