// Brings a picture to its place as it is.
uniform sampler2D _MainTex;
uniform vec2 uCorner;

#ifdef VERTEX
void main()
{
    Place();
    gl_Position = vec4(aPosition.xy, 0.0, 1.0);
}
#else
void main() { oColour = texelFetch(_MainTex, ivec2(gl_FragCoord.xy - uCorner), 0); }
#endif
