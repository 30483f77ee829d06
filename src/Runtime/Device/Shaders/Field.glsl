// Ground, trees and buildings: soft light, and the shadows of figures.
uniform sampler2D _MainTex;
uniform sampler2D uShadows;
uniform mat4 uToShadow;
uniform vec4 _GlobalFieldLightPosition;

#ifdef VERTEX
void main() { Place(); }
#else
float ShadowAt(vec2 place, float depth)
{
    vec2 found = texture(uShadows, place).rg;
    return found.g * step(found.r, depth * found.g);
}

float Shadow()
{
    vec4 seen = uToShadow * vec4(vWorld, 1.0);
    vec2 place = seen.xy * 0.5 + 0.5;
    if (place != clamp(place, 0.0, 1.0)) return 0.0;
    const float soft = 0.0011;
    float depth = seen.z * 0.5 + 0.5 - 0.012;
    return (ShadowAt(place + vec2(soft, soft * 0.4), depth) + ShadowAt(place + vec2(-soft * 0.4, soft), depth)
        + ShadowAt(place + vec2(-soft, -soft * 0.4), depth) + ShadowAt(place + vec2(soft * 0.4, -soft), depth)) * 0.25;
}

void main()
{
    vec3 normal = normalize(vNormal);
    vec3 base = vColour.rgb * texture(_MainTex, vUv).rgb;
    float towards = dot(normal, uLight) * 0.5 + 0.5;
    float lit = smoothstep(0.40, 0.56, towards) * vSurface.y * (1.0 - Shadow());
    vec3 shade = base * uShadeColour.rgb * mix(0.8, 1.0, smoothstep(0.0, 0.5, towards));
    vec3 colour = mix(shade, base * uLightColour.rgb, lit);

    vec3 eye = normalize(uEye - vWorld);
    float edge = 1.0 - max(dot(normal, eye), 0.0);
    colour += uRimColour.rgb * uRimColour.a * vSurface.x * smoothstep(0.55, 0.95, edge) * lit;
    colour = mix(colour, base, vSurface.w);
    oColour = vec4(Fog(colour * _MainColor.rgb), _GlobalAlpha);
}
#endif
