// Softens the steps along edges: mixes pixels across an edge with their neighbours along it.
uniform sampler2D _MainTex;
uniform vec2 uPixel;

#ifdef VERTEX
void main()
{
    Place();
    gl_Position = vec4(aPosition.xy, 0.0, 1.0);
}
#else
float Light(vec3 colour) { return dot(colour, vec3(0.299, 0.587, 0.114)); }
float LightAt(vec2 place) { return Light(texture(_MainTex, place).rgb); }

void main()
{
    vec3 colour = texture(_MainTex, vUv).rgb;
    float middle = Light(colour);
    float nw = LightAt(vUv + uPixel * vec2(-0.5, 0.5)), ne = LightAt(vUv + uPixel * vec2(0.5, 0.5));
    float sw = LightAt(vUv + uPixel * vec2(-0.5, -0.5)), se = LightAt(vUv + uPixel * vec2(0.5, -0.5));
    float least = min(middle, min(min(nw, ne), min(sw, se))), most = max(middle, max(max(nw, ne), max(sw, se)));
    if (most - least > max(0.045, most * 0.09))
    {
        vec2 along = vec2((sw + se) - (nw + ne), (nw + sw) - (ne + se));
        float less = max((nw + ne + sw + se) * 0.03, 0.008);
        along = clamp(along / (min(abs(along.x), abs(along.y)) + less), -6.0, 6.0) * uPixel;
        vec3 near = 0.5 * (texture(_MainTex, vUv - along / 6.0).rgb + texture(_MainTex, vUv + along / 6.0).rgb);
        vec3 far = near * 0.5 + 0.25 * (texture(_MainTex, vUv - along * 0.5).rgb + texture(_MainTex, vUv + along * 0.5).rgb);
        float light = Light(far);
        colour = light < least || light > most ? near : far;
    }
    oColour = vec4(colour, 1.0);
}
#endif
