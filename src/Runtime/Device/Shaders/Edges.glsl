// Softens the steps along edges: mixes a pixel with its neighbours where they differ much.
uniform sampler2D _MainTex;
uniform vec2 uCorner;
uniform vec2 uLast;

#ifdef VERTEX
void main()
{
    Place();
    gl_Position = vec4(aPosition.xy, 0.0, 1.0);
}
#else
const vec3 LIGHT = vec3(0.299, 0.587, 0.114);

void main()
{
    ivec2 here = ivec2(clamp(gl_FragCoord.xy - uCorner, vec2(1.0), uLast));
    vec3 middle = texelFetch(_MainTex, here, 0).rgb;
    vec3 up = texelFetch(_MainTex, here + ivec2(0, 1), 0).rgb, down = texelFetch(_MainTex, here - ivec2(0, 1), 0).rgb;
    vec3 right = texelFetch(_MainTex, here + ivec2(1, 0), 0).rgb, left = texelFetch(_MainTex, here - ivec2(1, 0), 0).rgb;
    float across = abs(dot(right - left, LIGHT)), along = abs(dot(up - down, LIGHT));
    // Only the neighbours on the two sides of the edge count: those along it would blur it.
    vec3 sides = across > along ? left + right : up + down;
    float strength = smoothstep(0.06, 0.30, max(across, along)) * 0.5;
    oColour = vec4(mix(middle, sides * 0.5, strength), 1.0);
}
#endif
