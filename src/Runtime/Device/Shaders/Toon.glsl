// Two-tone light on soft figures. The surface holds: shine, light that reaches it, outline, own light.
uniform sampler2D _MainTex;
uniform sampler2D _FacialTexture;
uniform vec4 _FacialTexture_ST = vec4(0.5, 0.25, 0.0, 0.0);
uniform float _FACE_ON;
uniform vec4 _GlobalCharacterLightPosition;
uniform vec4 _RimAddColor;
uniform float _RimAddColorRatio;
uniform float _RimOverallColorRatio;
uniform float _GLOW_ON;
uniform vec4 _GlowColor;
uniform float _GlowPow = 2.0;
uniform float _GlowRatio;

// How far the normal, at whatever length it has here, faces the light, the eye, the upper edge of what is seen and the spot.
BETWEEN vec4 vFacing;
BETWEEN float vAcross;
BETWEEN float vGlow;

#ifdef VERTEX
void main()
{
    Place();
    vec3 eye = normalize(uEye - vWorld);
    vec3 light = uFigureLight;
    if (dot(_GlobalCharacterLightPosition.xyz, _GlobalCharacterLightPosition.xyz) > 0.0)
        light = normalize(_GlobalCharacterLightPosition.xyz - vWorld * _GlobalCharacterLightPosition.w);
    vec3 above = vec3(0.0, 1.0, 0.0) - eye * eye.y;
    above /= max(length(above), 0.2);
    vec3 edge = normalize(above - eye * 0.25 + light * 0.12);
    vFacing = vec4(dot(vNormal, light), dot(vNormal, eye), dot(vNormal, edge), dot(vNormal, normalize(light + eye)));
    vAcross = dot(vNormal, cross(above, eye));
    vGlow = _GLOW_ON * _GlowRatio * pow(clamp(1.0 - vFacing.y / length(vNormal), 1e-4, 1.0), max(_GlowPow, 0.1));
}
#else
const float EDGE = 0.46;

// Warm colours darken towards red, cold ones towards blue: grey shade makes skin look ill.
vec3 Shade(vec3 base)
{
    float warmth = smoothstep(0.02, 0.16, base.r - base.b) * smoothstep(0.55, 0.9, base.r);
    vec3 tint = mix(uShadeColour.rgb, vec3(0.96, 0.77, 0.76), warmth * 0.9);
    return base * tint;
}

void main()
{
    vec4 facing = vFacing * inversesqrt(dot(vNormal, vNormal));
    vec3 base = vColour.rgb;
#ifdef NO_FACE
    const bool isFace = false;
#else
    bool isFace = vColour.a < 0.5;
#endif
    if (isFace)
    {
        vec4 face = texture(_FacialTexture, clamp(vUv, 0.01, 0.99) * _FacialTexture_ST.xy + _FacialTexture_ST.zw);
        base = base * (1.0 - face.a) + face.rgb;
    }
#ifndef NO_PICTURE
    else
    {
        // A material of its own for the face holds all expressions in its main picture.
        vec2 place = _FACE_ON > 0.0 ? vUv * _FacialTexture_ST.xy + _FacialTexture_ST.zw : vUv;
        base *= texture(_MainTex, place).rgb;
    }
#endif

#ifdef PASS
    // Without light, for graphics cards that refuse the rest.
    oColour = vec4(Fog(base * _MainColor.rgb), _GlobalAlpha);
#else
    float reach = vSurface.y;
    float towards = facing.x * 0.5 + 0.5;
    float lit = smoothstep(EDGE - 0.03, EDGE + 0.03, towards * reach + (isFace ? 0.12 : 0.0));
    float deep = smoothstep(0.12, 0.2, towards * reach);
    vec3 shade = Shade(base);
    vec3 colour = mix(mix(shade * 0.86, shade, deep), base * uLightColour.rgb, lit);

    // Hair wears a band of light that ends in strands, the same from every side; other shining things have a spot.
    float strand = abs(fract(vAcross * inversesqrt(dot(vNormal, vNormal)) * 4.0) * 2.0 - 1.0);
    float lower = 0.40 + 0.09 * strand;
    float band = smoothstep(lower, lower + 0.02, facing.z) * (1.0 - smoothstep(0.56, 0.575, facing.z)) * smoothstep(0.3, 0.55, facing.y);
    float spot = smoothstep(0.0, 0.02, facing.w - 1.0 + vSurface.x * 0.12);
    float shine = vSurface.x > 0.75 ? band * 0.5 : spot * 0.45 * step(0.01, vSurface.x);
    colour += (vec3(1.0) - colour) * shine * (0.3 + 0.7 * lit);

    float edge = 1.0 - max(facing.y, 0.0);
    float rim = smoothstep(0.62, 0.78, edge) * smoothstep(0.35, 0.75, towards) * reach;
    colour += uRimColour.rgb * uRimColour.a * rim * (0.35 + 0.65 * base);
    colour += _RimAddColor.rgb * (edge * edge * _RimAddColorRatio + _RimOverallColorRatio);
    colour += _GlowColor.rgb * vGlow;

    colour = mix(colour, base * 1.08, vSurface.w);
    oColour = vec4(Fog(colour * _MainColor.rgb), _GlobalAlpha);
#endif
}
#endif
