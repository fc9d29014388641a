// Puts a picture in place of what was there, as it is.
#pragma shader Copy
#pragma texture _MainTex white

#pragma pass
#pragma blend One Zero

#pragma fragment
void main() { result = texture(_MainTex, uv); }
