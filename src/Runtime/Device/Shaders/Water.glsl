// A pond: what lies under it and what it mirrors, both seen through small waves.
uniform sampler2D _RenderTex;
uniform sampler2D _ReflectionTex;
uniform vec4 _GlobalFieldLightPosition;
uniform float uTime;
BETWEEN vec4 vClip;

#ifdef VERTEX
void main()
{
    Place();
    vClip = gl_Position;
}
#else
void main()
{
    vec2 place = vWorld.xz;
    vec2 wave = sin(vec2(place.x * 3.1 + place.y * 5.3, place.y * 7.7 - place.x * 2.3) + uTime * vec2(1.3, -1.7));
    vec2 screen = vClip.xy / vClip.w * 0.5 + 0.5 + wave * vec2(0.03, 0.012) / vClip.w;
    vec3 eye = normalize(uEye - vWorld);

    vec3 below = texture(_RenderTex, screen).rgb * vColour.rgb;
    vec3 above = texture(_ReflectionTex, screen).rgb * mix(vColour.rgb, vec3(1.0), 0.75);
    vec3 colour = mix(below, above, mix(0.85, 0.35, max(eye.y, 0.0)));

    vec3 sun = _GlobalFieldLightPosition.xyz - vWorld * _GlobalFieldLightPosition.w;
    vec3 normal = normalize(vec3(wave.x * 0.09, 1.0, wave.y * 0.09));
    colour += smoothstep(0.995, 0.999, dot(reflect(-eye, normal), sun / max(length(sun), 0.001))) * 0.5;
    oColour = vec4(Fog(colour * _MainColor.rgb), _GlobalAlpha);
}
#endif
