// Ground, trees and buildings: soft light, and the shadows of figures. There is much of it in every picture, so what
// changes slowly is computed at the corners.
uniform sampler2D _MainTex;
uniform vec4 _MainTex_ST = vec4(1.0, 1.0, 0.0, 0.0);
uniform float _Bright = 1.0;
uniform sampler2D uShadows;
uniform mat4 uToShadow;

BETWEEN vec3 vShadow;
BETWEEN vec2 vLight;

#ifdef VERTEX
void main()
{
    Place();
    vUv *= _MainTex_ST.xy;
    vColour.rgb *= _Bright;
    vShadow = (uToShadow * vec4(vWorld, 1.0)).xyz * 0.5 + 0.5 - vec3(0.0, 0.0, 0.012);
    vec3 normal = normalize(vNormal);
    float edge = 1.0 - max(dot(normal, normalize(uEye - vWorld)), 0.0);
    vLight = vec2(dot(normal, uLight) * 0.5 + 0.5, smoothstep(0.55, 0.95, edge) * (0.12 + vSurface.x));
}
#else
void main()
{
    vec3 base = vColour.rgb;
#ifndef NO_PICTURE
    base *= texture(_MainTex, vUv).rgb;
#endif
    base = min(base, vec3(1.0));
    float towards = vLight.x;
    float lit = smoothstep(0.42, 0.60, towards) * vSurface.y;
#ifndef NO_SHADOWS
    vec2 shadow = texture(uShadows, vShadow.xy).rg;
    lit *= 1.0 - smoothstep(0.3, 0.7, shadow.g) * step(shadow.r, vShadow.z * shadow.g);
#endif
    vec3 shade = base * mix(uShadeColour.rgb, vec3(1.0), 0.12) * mix(0.86, 1.0, smoothstep(0.05, 0.5, towards));
    vec3 colour = mix(shade, base * uLightColour.rgb, lit);
    colour += (vec3(1.0, 0.97, 0.80) - colour) * (smoothstep(0.80, 0.94, towards) * lit * 0.13);
    colour += uRimColour.rgb * (uRimColour.a * vLight.y * lit);
    oColour = vec4(Fog(mix(colour, base, vSurface.w) * _MainColor.rgb), _GlobalAlpha);
}
#endif
