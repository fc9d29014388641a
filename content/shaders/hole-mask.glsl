// A picture that is only seen where a mask has something, like a landscape through a keyhole.
#pragma shader Unlit/HoleMask
#pragma texture _MainTex white
#pragma texture _MaskTex black
#pragma value _Color 1 1 1 1
// What the mask covers of the world: left, bottom, width, height.
#pragma value _PosSize 0 0 1 1

#pragma pass

#pragma vertex
out vec2 uv, inMask;
out vec4 tint;
void main() {
    gl_Position = objectToClip * vec4(position, 1);
    inMask = ((objectToWorld * vec4(position, 1)).xy - _PosSize.xy) / _PosSize.zw;
    uv = uv0.xy * _MainTex_ST.xy + _MainTex_ST.zw;
    tint = premultiplied(color) * premultiplied(_Color);
}

#pragma fragment
in vec2 uv, inMask;
in vec4 tint;
void main() {
    bool isCovered = inMask == clamp(inMask, 0.0, 1.0);
    result = texture(_MainTex, uv) * tint * (isCovered ? texture(_MaskTex, inMask).a : 0.0);
}
