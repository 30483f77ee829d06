// Small pictures of effects. Their colours come multiplied by their opacity; glowing ones add to what lies behind.
uniform sampler2D _MainTex;
uniform vec4 _TintColor = vec4(1.0, 1.0, 1.0, 1.0);
uniform vec4 uTint;
uniform float _Glow;

#ifdef VERTEX
void main() { Place(); }
#else
void main()
{
    vec4 tint = vColour * _MainColor * _TintColor * uTint;
    vec4 colour = texture(_MainTex, vUv) * vec4(tint.rgb * tint.a, tint.a) * _GlobalAlpha;
    if (colour.a < 0.004 && colour.r + colour.g + colour.b < 0.01) discard;
    oColour = vec4(colour.rgb, colour.a * (1.0 - _Glow));
}
#endif
