uniform sampler2D _MainTex;
uniform mat4 uToWorld;
uniform float uSkyTurn;

#ifdef VERTEX
void main()
{
    Place();
    gl_Position = vec4(aPosition.xy, 1.0, 1.0);
    vec4 far = uToWorld * vec4(aPosition.xy, 1.0, 1.0);
    vWorld = far.xyz / far.w - uEye;
}
#else
void main()
{
    vec3 way = normalize(vWorld);
    float around = atan(way.x, way.z) * 0.15915494 + 0.5 + uSkyTurn;
    // The seam of the angle would pick the smallest copy of the picture, so its size is given.
    oColour = vec4(textureLod(_MainTex, vec2(around, asin(way.y) * 0.31830989 + 0.5), 0.0).rgb, 1.0);
}
#endif
