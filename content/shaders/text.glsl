// Letters from the distances to their edges. uv0: the place in texels, then how many texels bolder than the font.
#pragma shader Text/Label
#pragma keywords OUTLINE_ON UNDERLAY_ON
#pragma texture _MainTex black
#pragma value _Color 1 1 1 1
#pragma value _OutlineColor 0 0 0 1
#pragma value _OutlineWidth 0
#pragma value _UnderlayColor 0 0 0 0.5
#pragma value _UnderlayOffset 0 -4

const float reach = 10;
#define DISTANCE(at) ((texture(_MainTex, (at) / vec2(textureSize(_MainTex, 0))).a * 2 - 1) * reach + place.z)
#define PIXELS (2 / max(length(dFdx(place.xy)) + length(dFdy(place.xy)), 1e-6))
#define COVER(distance) clamp((distance) * PIXELS + 0.5, 0, 1)

// What lies under the letters comes first for all of them, so that no letter's outline covers its neighbour.
#pragma pass

#pragma vertex
out vec3 place;
out float alpha;
void main() {
    place = uv0;
    alpha = color.a * _Color.a;
    gl_Position = objectToClip * vec4(position, 1);
}

#pragma fragment
in vec3 place;
in float alpha;
void main() {
    result = vec4(0);
    float width = 0;
#ifdef OUTLINE_ON
    width = _OutlineWidth.x * (reach - 1);
#endif
#ifdef UNDERLAY_ON
    result = premultiplied(_UnderlayColor) * COVER(DISTANCE(place.xy - _UnderlayOffset.xy) + width);
#endif
#ifdef OUTLINE_ON
    float cover = COVER(DISTANCE(place.xy) + width);
    result = premultiplied(_OutlineColor) * cover + result * (1 - _OutlineColor.a * cover);
#endif
    result *= alpha;
}

#pragma pass

#pragma vertex
out vec3 place;
out vec4 tint;
void main() {
    place = uv0;
    tint = premultiplied(color) * premultiplied(_Color);
    gl_Position = objectToClip * vec4(position, 1);
}

#pragma fragment
in vec3 place;
in vec4 tint;
void main() { result = tint * COVER(DISTANCE(place.xy)); }
