// Marks dashes in the alpha of a template's distances: the lower, the more dash.
#pragma shader Vuro.ToolKit.Painting/DashToSDF
#pragma texture _MainTex white

// The distances as they are.
#pragma pass
#pragma blend One Zero

#pragma fragment
void main() { result = texture(_MainTex, uv); }

// Round dots: the first coordinates lead from the centre in pixels, the third is the radius.
#pragma pass
#pragma blend One One Minimum
#pragma mask A

#pragma vertex
out vec3 place;
void main() {
    gl_Position = objectToClip * vec4(position, 1);
    place = uv0.xyz;
}

#pragma fragment
in vec3 place;
void main() { result = vec4(1.0 - clamp(place.z - length(place.xy) + 0.5, 0.0, 1.0)); }
