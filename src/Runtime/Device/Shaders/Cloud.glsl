// Clouds: always soft and bright, whatever the air between.
#ifdef VERTEX
void main() { Place(); }
#else
void main()
{
    vec3 normal = normalize(vNormal);
    float towards = dot(normal, uLight) * 0.5 + 0.5;
    float lit = smoothstep(0.42, 0.62, towards);
    vec3 eye = normalize(uEye - vWorld);
    float edge = 1.0 - max(dot(normal, eye), 0.0);
    vec3 shade = mix(vColour.rgb * uShadeColour.rgb, uFogColour.rgb, 0.62);
    vec3 colour = mix(shade, vColour.rgb * uLightColour.rgb, lit * 0.9 + 0.1);
    colour = mix(colour, uFogColour.rgb, 0.12 + smoothstep(0.5, 1.0, edge) * 0.3);
    oColour = vec4(colour * _MainColor.rgb, 1.0);
}
#endif
