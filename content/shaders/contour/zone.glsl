// The lines that guide a child in the older drawing engine, and a part that nobody has painted yet: the four shapes of a
// template in their colours, the last on top. A colour without opacity leaves its shape out.
#pragma shader Contour/DrawingZone
#pragma shader Custom/UserTexturesNotFound
#pragma in-place
// Distances with a half on the edge, or ready shapes.
#pragma texture _MainTex white
#pragma value _ColorR 1 1 1 0
#pragma value _ColorG 0 0 0 0
#pragma value _ColorB 0 0 0 0
#pragma value _ColorA 0 0 0 0
#pragma value _Color 1 1 1 1
// The width of an edge in values of that texture, for VECTOR_AA; else as wide as a pixel of the screen.
#pragma value _AA_Size 0.05 0 0 0
#pragma keywords VECTOR_ON VECTOR_OFF VECTOR_AA

#pragma pass

#pragma fragment
vec4 over(vec4 top, vec4 below) { return top + below * (1.0 - top.a); }

void main() {
    vec4 shape = texture(_MainTex, uv);
#if defined(VECTOR_AA)
    shape = clamp((shape - 0.5) / max(_AA_Size.x, 0.00001), 0.0, 1.0);
#elif defined(VECTOR_ON)
    shape = clamp((shape - 0.5) / max(fwidth(shape), vec4(0.00001)), 0.0, 1.0);
#endif
    result = over(premultiplied(_ColorR) * shape.r, premultiplied(_ColorG) * shape.g);
    result = over(premultiplied(_ColorB) * shape.b, result);
    result = over(premultiplied(_ColorA) * shape.a, result) * tint;
}
