#pragma shader Vuro.ToolKit.Painting/DistanceField/Signed
#pragma texture _PositiveTex black
#pragma texture _NegativeTex black
// The value on the edge, and the pixels over which the value grows by 1 towards the inside.
#pragma value _Offset 0.5 0 0 0
#pragma value _Range 16 0 0 0

#pragma pass
#pragma blend One Zero

#pragma fragment
float distanceIn(sampler2D field) {
    ivec2 here = ivec2(gl_FragCoord.xy);
    ivec4 bytes = ivec4(texelFetch(field, here, 0) * 255.0 + 0.5);
    return length(vec2(bytes.xz + bytes.yw * 256 - here));
}

void main() {
    float toInside = distanceIn(_PositiveTex), toOutside = distanceIn(_NegativeTex);
    // The edge runs half a pixel before the first pixel on the other side.
    float depth = toOutside > toInside ? toOutside - 0.5 : 0.5 - toInside;
    result = vec4(_Offset.x + depth / _Range.x);
}
