// A tile of the older drawing engine's canvas. Its colours are plain, not multiplied by their alpha.
#pragma shader Painter/CanvasTransparentShader
#pragma in-place
#pragma texture _MainTex white
#pragma value _Color 1 1 1 1

#pragma pass

#pragma fragment
void main() { result = premultiplied(texture(_MainTex, uv)) * tint; }
