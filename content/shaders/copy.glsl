#pragma shader Copy
#pragma texture _MainTex white

#pragma pass
#pragma blend One Zero

#pragma fragment
void main() { result = texture(_MainTex, uv); }
