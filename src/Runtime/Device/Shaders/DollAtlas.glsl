// Lays the four pictures of a doll side by side over all that the camera sees.
uniform sampler2D _FaceTex;
uniform sampler2D _BodyTex;
uniform sampler2D _OtherTex;
uniform sampler2D _WeaponTex;
uniform vec4 _FaceTexRect = vec4(0.0, 0.0, 0.5, 1.0);
uniform float _FaceScaleY = 0.5;

#ifdef VERTEX
void main()
{
    Place();
    vUv = gl_Position.xy / gl_Position.w * 0.5 + 0.5;
}
#else
void main()
{
    vec2 face = vUv - _FaceTexRect.xy;
    if (all(lessThan(face, _FaceTexRect.zw))) oColour = textureLod(_FaceTex, face * vec2(2.0, 2.0 * _FaceScaleY), 0.0);
    else if (vUv.y > 0.5) oColour = textureLod(_BodyTex, (vUv - 0.5) * 2.0, 0.0);
    else if (vUv.y > 0.25) oColour = textureLod(_WeaponTex, (vUv - vec2(0.5, 0.25)) * 4.0, 0.0);
    else oColour = textureLod(_OtherTex, (vUv - vec2(0.5, 0.0)) * 4.0, 0.0);
}
#endif
