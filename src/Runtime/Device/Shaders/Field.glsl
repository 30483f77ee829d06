// Ground, trees and buildings: soft light, and the shadows of figures.
uniform sampler2D _MainTex;
uniform vec4 _MainTex_ST = vec4(1.0, 1.0, 0.0, 0.0);
uniform float _Bright = 1.0;
uniform sampler2D uShadows;
uniform mat4 uToShadow;
uniform vec4 _GlobalFieldLightPosition;

BETWEEN vec3 vShadow;

#ifdef VERTEX
void main()
{
    Place();
    vShadow = (uToShadow * vec4(vWorld, 1.0)).xyz * 0.5 + 0.5 - vec3(0.0, 0.0, 0.012);
}
#else
float Shadow()
{
    vec2 found = texture(uShadows, vShadow.xy).rg;
    return found.g * step(found.r, vShadow.z * found.g);
}

void main()
{
    vec3 normal = normalize(vNormal);
    vec3 base = min(vColour.rgb * texture(_MainTex, vUv * _MainTex_ST.xy).rgb * _Bright, vec3(1.0));
    float towards = dot(normal, uLight) * 0.5 + 0.5;
    float lit = smoothstep(0.42, 0.60, towards) * vSurface.y * (1.0 - Shadow());
    float high = smoothstep(0.80, 0.94, towards) * lit;
    vec3 shade = base * mix(uShadeColour.rgb, vec3(1.0), 0.12) * mix(0.86, 1.0, smoothstep(0.05, 0.5, towards));
    vec3 colour = mix(shade, base * uLightColour.rgb, lit);
    colour += (vec3(1.0, 0.97, 0.80) - colour) * high * 0.13;

    vec3 eye = normalize(uEye - vWorld);
    float edge = 1.0 - max(dot(normal, eye), 0.0);
    colour += uRimColour.rgb * uRimColour.a * (0.12 + vSurface.x) * smoothstep(0.55, 0.95, edge) * lit;
    colour = mix(colour, base, vSurface.w);
    oColour = vec4(Fog(colour * _MainColor.rgb), _GlobalAlpha);
}
#endif
