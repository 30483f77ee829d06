// The sky lies behind everything. Its picture is laid on a ball around the eye.
uniform sampler2D _MainTex;
uniform float uSkyTurn;

#ifdef VERTEX
void main()
{
    Place();
    gl_Position = uViewProjection * vec4(aPosition + uEye, 1.0);
    gl_Position.z = gl_Position.w * 0.99999;
}
#else
void main() { oColour = vec4(texture(_MainTex, vec2(vUv.x + uSkyTurn, vUv.y)).rgb, 1.0); }
#endif
