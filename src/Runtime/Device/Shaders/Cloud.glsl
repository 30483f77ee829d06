// Clouds: always soft and bright, whatever the air between.
BETWEEN vec2 vLight;

#ifdef VERTEX
void main()
{
    Place();
    vec3 normal = normalize(vNormal);
    float edge = 1.0 - max(dot(normal, normalize(uEye - vWorld)), 0.0);
    vLight = vec2(dot(normal, uLight) * 0.5 + 0.5, 0.12 + smoothstep(0.5, 1.0, edge) * 0.3);
}
#else
void main()
{
    vec3 shade = mix(vColour.rgb * uShadeColour.rgb, uFogColour.rgb, 0.62);
    vec3 colour = mix(shade, vColour.rgb * uLightColour.rgb, smoothstep(0.42, 0.62, vLight.x) * 0.9 + 0.1);
    oColour = vec4(mix(colour, uFogColour.rgb, vLight.y) * _MainColor.rgb, 1.0);
}
#endif
