// Grass in the wind: the higher a corner is above its object, the further it sways.
uniform float _TimeScale = 1.0;
uniform float uTime;

#ifdef VERTEX
void main()
{
    Place();
    float gust = uTime * _TimeScale * 1.6 + vWorld.x * 0.9 + vWorld.z * 0.6;
    float height = max(aPosition.y, 0.0);
    vWorld.xz += vec2(sin(gust) + 0.35 * sin(gust * 2.3), 0.5 * cos(gust * 0.8)) * height * 0.18;
    gl_Position = uViewProjection * vec4(vWorld, 1.0);
}
#else
void main() { oColour = vec4(Fog(vColour.rgb * uLightColour.rgb * _MainColor.rgb), _GlobalAlpha); }
#endif
