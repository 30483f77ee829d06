#version 330

uniform mat4 uModel;
uniform mat4 uViewProjection;
uniform vec3 uEye;
uniform vec3 uLight;
uniform vec3 uFigureLight;
uniform vec4 uLightColour;
uniform vec4 uShadeColour;
uniform vec4 uRimColour;
uniform vec4 uFogColour;
uniform vec2 uFog;

uniform float _GlobalAlpha = 1.0;
uniform vec4 _MainColor = vec4(1.0, 1.0, 1.0, 1.0);

#ifdef VERTEX
layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec3 aNormal;
layout(location = 2) in vec2 aUv;
layout(location = 3) in vec4 aColour;
layout(location = 4) in vec4 aSurface;
#define BETWEEN out
#else
#define BETWEEN in
out vec4 oColour;
#endif

BETWEEN vec3 vWorld;
BETWEEN vec3 vNormal;
BETWEEN vec2 vUv;
BETWEEN vec4 vColour;
BETWEEN vec4 vSurface;
BETWEEN float vFog;

#ifdef VERTEX
void Place()
{
    vec4 world = uModel * vec4(aPosition, 1.0);
    vWorld = world.xyz;
    vNormal = mat3(uModel) * aNormal;
    vUv = aUv;
    vColour = aColour;
    vSurface = aSurface;
    vFog = clamp((distance(uEye, vWorld) - uFog.x) / (uFog.y - uFog.x), 0.0, 1.0) * uFogColour.a;
    gl_Position = uViewProjection * world;
}
#else
vec3 Fog(vec3 colour) { return mix(colour, uFogColour.rgb, vFog); }
#endif
