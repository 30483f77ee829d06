uniform sampler2D _MainTex;

#ifdef VERTEX
void main()
{
    Place();
    gl_Position = vec4(aPosition.xy, 0.0, 1.0);
}
#else
void main() { oColour = texture(_MainTex, vUv) * _MainColor; }
#endif
