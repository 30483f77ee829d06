uniform sampler2D _MainTex;
uniform vec4 _MainTex_ST = vec4(1.0, 1.0, 0.0, 0.0);

#ifdef VERTEX
void main() { Place(); }
#else
void main()
{
    vec4 colour = texture(_MainTex, vUv * _MainTex_ST.xy + _MainTex_ST.zw) * vColour * _MainColor;
    oColour = vec4(Fog(colour.rgb), colour.a * _GlobalAlpha);
}
#endif
