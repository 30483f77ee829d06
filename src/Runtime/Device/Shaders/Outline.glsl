// The dark line around figures: their back, a little larger.
uniform float _OutlineWidth = 1.0;
uniform float uWideness;

#ifdef VERTEX
void main()
{
    Place();
    float distant = distance(uEye, vWorld);
    float width = _OutlineWidth * aSurface.z * 0.009 * uWideness * clamp(distant, 1.5, 9.0);
    // A little further off, the line hides where a neighbour lies as close as locks of hair do.
    vWorld += normalize(vNormal) * width + (vWorld - uEye) / distant * (0.006 + 1.2 * width);
    vec3 line = vColour.rgb * vColour.rgb * vec3(0.46, 0.34, 0.42) + vec3(0.05, 0.02, 0.05);
    vColour.rgb = mix(line * _MainColor.rgb, uFogColour.rgb, vFog);
    gl_Position = _OutlineWidth > 0.0 ? uViewProjection * vec4(vWorld, 1.0) : vec4(2.0, 2.0, 2.0, 1.0);
}
#else
void main() { oColour = vec4(vColour.rgb, _GlobalAlpha); }
#endif
