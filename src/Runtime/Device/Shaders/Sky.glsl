// The sky lies behind everything. Its picture is laid on a ball around the eye.
uniform sampler2D _MainTex;

#ifdef VERTEX
void main()
{
    Place();
    gl_Position = uViewProjection * vec4(aPosition + uEye, 1.0);
    gl_Position.z = gl_Position.w * 0.99999;
}
#else
void main() { oColour = vec4(texture(_MainTex, vUv).rgb, 1.0); }
#endif
