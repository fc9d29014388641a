// A rectangle with round corners, a border, a gradient and a shadow, drawn without any picture.
// uv0 counts in sizes of the shape: -0.5 to 0.5 from edge to edge, more where the mesh reaches beyond it.
#pragma shader VuroUI/RoundRect
#pragma texture _MainTex white
// Moves the outline: values above the constant push it out, lower ones pull it in.
#pragma texture _DisplaceTex black
// (0, 0, width, height)
#pragma value _QuadXYWH 0 0 100 100
// 1: the gradient is placed in 0..1 of the shape from its lower left corner. 0: in its units from its middle.
#pragma value _GradientRelative 0 0 0 0
#pragma value _GradientColor0 1 1 1 1
#pragma value _GradientColor1 1 1 1 1
// Where it begins, and how far it reaches.
#pragma value _GradientXYWH 0 0 1 1
// Degrees, against the clock.
#pragma value _GradientAngle 0 0 0 0
#pragma value _BorderColor 0 0 0 1
#pragma value _BorderRadius 0 0 0 0
#pragma value _BorderSize 0 0 0 0
#pragma value _BorderBlur 1 0 0 0
// Place in the texture, the value that moves nothing, and how far a value of 1 more moves the outline.
#pragma value _DisplaceUVCF 0 0 0 0
#pragma value _ShadowColor 0 0 0 0
// Offset, how much larger than the shape (0.1 = a tenth), and how much softer.
#pragma value _ShadowXYSB 0 0 0 0
#pragma keywords _GRADIENT_LINEAR _GRADIENT_RADIAL USE_DISPLACE

// From the outline, in units of the shape; negative inside.
float distanceTo(vec2 place) {
    vec2 size = _QuadXYWH.zw;
    vec2 halfSize = size * 0.5;
    float radius = min(_BorderRadius.x, min(halfSize.x, halfSize.y));
    vec2 q = abs(place * size) - halfSize + radius;
    float d = length(max(q, vec2(0.0))) + min(max(q.x, q.y), 0.0) - radius;
#ifdef USE_DISPLACE
    d -= (texture(_DisplaceTex, place + 0.5 + _DisplaceUVCF.xy).r - _DisplaceUVCF.z) * _DisplaceUVCF.w;
#endif
    return d;
}

// Soft edges lie inside, since the mesh ends at the outline.
float inside(float d, float blur) { return clamp(-d / max(blur, 0.00001), 0.0, 1.0); }

#pragma pass

#pragma vertex
out vec2 place;
void main() {
    place = uv0.xy;
    vec2 fromMiddle = place * _QuadXYWH.zw;
    vec2 middle = position.xy - fromMiddle;
    vec2 moved = middle + _ShadowXYSB.xy + fromMiddle * (1.0 + _ShadowXYSB.z);
    gl_Position = _ShadowColor.a > 0.0 ? objectToClip * vec4(moved, position.z, 1.0) : vec4(2.0, 2.0, 2.0, 1.0);
}

#pragma fragment
in vec2 place;
void main() { result = premultiplied(_ShadowColor) * inside(distanceTo(place), _BorderBlur.x + _ShadowXYSB.w); }

#pragma pass

#pragma vertex
out vec2 place;
out vec4 shade;
void main() {
    place = uv0.xy;
    shade = premultiplied(color);
    gl_Position = color.a > 0.0 ? objectToClip * vec4(position, 1.0) : vec4(2.0, 2.0, 2.0, 1.0);
}

#pragma fragment
in vec2 place;
in vec4 shade;

vec4 gradient() {
#if defined(_GRADIENT_LINEAR) || defined(_GRADIENT_RADIAL)
    vec2 g = (_GradientRelative.x > 0.5 ? place + 0.5 : place * _QuadXYWH.zw) - _GradientXYWH.xy;
    float angle = radians(_GradientAngle.x);
    g = vec2(g.x * cos(angle) + g.y * sin(angle), g.y * cos(angle) - g.x * sin(angle)) / _GradientXYWH.zw;
#ifdef _GRADIENT_LINEAR
    float share = clamp(g.x, 0.0, 1.0);
#else
    float share = clamp(length(g), 0.0, 1.0);
#endif
    return mix(premultiplied(_GradientColor0), premultiplied(_GradientColor1), share);
#else
    return premultiplied(_GradientColor0);
#endif
}

void main() {
    float d = distanceTo(place);
    vec4 fill = texture(_MainTex, (place + 0.5) * _MainTex_ST.xy + _MainTex_ST.zw) * gradient();
    if (_BorderSize.x > 0.0)
        fill = mix(fill, premultiplied(_BorderColor), clamp((d + _BorderSize.x) / max(_BorderBlur.x, 0.00001) + 0.5, 0.0, 1.0));
    result = fill * inside(d, _BorderBlur.x) * shade;
}
