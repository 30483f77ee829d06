// Pictures made of pictures. Each pass of each shader is one PASS here; all of them cover the whole target.
uniform sampler2D _MainTex;
uniform float _MainTex_IsPremultiplied;
uniform vec2 uPixel;

#ifdef VERTEX
void main()
{
    Place();
    gl_Position = vec4(aPosition.xy, 0.0, 1.0);
}
#else
vec4 Plain(vec4 colour, float isPremultiplied)
{
    return isPremultiplied > 0.0 && colour.a > 0.0 ? vec4(colour.rgb / colour.a, colour.a) : colour;
}

vec4 Over(vec4 upper, vec4 lower)
{
    float alpha = upper.a + lower.a * (1.0 - upper.a);
    return vec4((upper.rgb * upper.a + lower.rgb * lower.a * (1.0 - upper.a)) / max(alpha, 1e-4), alpha);
}

bool IsInside(vec2 place) { return place == clamp(place, 0.0, 1.0); }

vec4 Main(vec2 place) { return Plain(texture(_MainTex, place), _MainTex_IsPremultiplied); }

#if PASS == 0
// As it is.
vec4 Paint() { return texture(_MainTex, vUv) * _MainColor; }

#elif PASS == 1
// Grey, in one tint.
vec4 Paint()
{
    vec4 colour = texture(_MainTex, vUv);
    return vec4(_MainColor.rgb * (colour.r + colour.g + colour.b) / 3.0, colour.a);
}

#elif PASS == 2
// An icon with the frame of its rarity or quality.
uniform sampler2D _RarityTex;
uniform float _RarityTex_IsPremultiplied;
uniform vec4 _RarityRect;
uniform sampler2D _QualityTex;
uniform float _QualityTex_IsPremultiplied;
uniform vec4 _QualityRect;

vec4 Paint()
{
    vec4 icon = Main(vUv);
    vec2 rarity = vUv * _RarityRect.zw + _RarityRect.xy, quality = vUv * _QualityRect.zw + _QualityRect.xy;
    if (_RarityRect.z > 0.0 && IsInside(rarity)) icon = Over(Plain(texture(_RarityTex, rarity), _RarityTex_IsPremultiplied), icon);
    if (_QualityRect.z > 0.0 && IsInside(quality)) icon = Over(Plain(texture(_QualityTex, quality), _QualityTex_IsPremultiplied), icon);
    return icon;
}

#elif PASS == 3
// The body of a story character with one of its faces.
uniform sampler2D _FacialTex;
uniform float _FacialTex_IsPremultiplied;
uniform float _BodyUvX;
uniform float _BodyUvY;
uniform float _FacialPositionX;
uniform float _FacialPositionY;
uniform vec4 _FacialVector;
uniform vec4 _SizeRatioVector;

vec4 Paint()
{
    vec4 body = Main(vec2(_BodyUvX, _BodyUvY) + vUv * _SizeRatioVector.xy);
    vec2 place = (vUv - vec2(_FacialPositionX, _FacialPositionY)) * _SizeRatioVector.xy / _SizeRatioVector.zw;
    if (!IsInside(place)) return body;
    return Over(Plain(texture(_FacialTex, _FacialVector.xy + place * _SizeRatioVector.zw * _FacialVector.zw), _FacialTex_IsPremultiplied), body);
}

#elif PASS == 4
// A doll in the shape of what lies behind it, and what shines before it.
uniform sampler2D _BgTex;
uniform float _BgTex_IsPremultiplied;
uniform sampler2D _EffectTex;
uniform float _EffectTex_IsPremultiplied;
uniform vec4 _MaskRect;

vec4 Paint()
{
    vec4 ground = Plain(texture(_BgTex, vUv), _BgTex_IsPremultiplied);
    vec4 doll = Over(Main(vUv * _MaskRect.xy + _MaskRect.zw), ground);
    return Over(Plain(texture(_EffectTex, vUv), _EffectTex_IsPremultiplied), vec4(doll.rgb, ground.a));
}

#elif PASS == 5 || PASS == 6
// One colour with a hole in it; the hole has the shape of a picture or is a rectangle.
uniform vec4 _Color;
uniform vec4 _MaskVector;
uniform float _BaseWidth;
uniform float _BaseHeight;
uniform sampler2D _MaskTex;

vec4 Paint()
{
    vec2 place = (vUv * vec2(_BaseWidth, _BaseHeight) - _MaskVector.xy) / max(_MaskVector.zw, vec2(1e-4));
    float hole = IsInside(place) ? 1.0 : 0.0;
#if PASS == 5
    hole *= texture(_MaskTex, place).a;
#endif
    return vec4(_Color.rgb, _Color.a * (1.0 - hole));
}

#elif PASS == 7 || PASS == 8
// Soft in one direction.
uniform vec4 _Parameter;

vec4 Paint()
{
#if PASS == 7
    vec2 way = vec2(_Parameter.x * uPixel.x, 0.0);
#else
    vec2 way = vec2(0.0, _Parameter.y * uPixel.y);
#endif
    return texture(_MainTex, vUv) * 0.324
        + (texture(_MainTex, vUv + way) + texture(_MainTex, vUv - way)) * 0.232
        + (texture(_MainTex, vUv + way * 2.0) + texture(_MainTex, vUv - way * 2.0)) * 0.0855
        + (texture(_MainTex, vUv + way * 3.0) + texture(_MainTex, vUv - way * 3.0)) * 0.0205;
}

#elif PASS == 9
// The cut-in of a skill: a band across the picture with the doll, its border and the name of the skill.
uniform float _MainTex_Intensity = 1.0;
uniform sampler2D _BackgroundTex;
uniform mat4 _BackgroundTex_UV_TransformMatrix;
uniform vec4 _BackgroundStencilTex_UV_Offset;
uniform sampler2D _CharacterTex;
uniform float _CharacterTex_IsPremultiplied;
uniform mat4 _CharacterTex_UV_TransformMatrix;
uniform sampler2D _SkillLabelTex;
uniform float _SkillLabelTex_IsPremultiplied;
uniform mat4 _SkillLabelTex_UV_TransformMatrix;
uniform sampler2D _BorderTex;
uniform float _BorderTex_IsPremultiplied;
uniform float _BorderTex_UV_Offset;
uniform float _BorderTex_UV_Width;
uniform float _BorderTex_Width;

vec2 Turned(mat4 way) { return (way * vec4(vUv, 0.0, 1.0)).xy; }

vec4 Border(float distant)
{
    float across = distant * _BorderTex_Width + 0.5;
    if (across != clamp(across, 0.0, 1.0)) return vec4(0.0);
    return Plain(texture(_BorderTex, vec2(_BorderTex_UV_Offset + across * _BorderTex_UV_Width, vUv.y)), _BorderTex_IsPremultiplied);
}

vec4 Paint()
{
    vec4 colour = vec4(texture(_MainTex, vUv).rgb * _MainTex_Intensity, 1.0);
    vec4 corners = _BackgroundStencilTex_UV_Offset;
    float left = mix(corners.y, corners.x, vUv.y), right = mix(corners.w, corners.z, vUv.y);
    bool isInBand = vUv.x > left && vUv.x < right;
    if (isInBand) colour = vec4(texture(_BackgroundTex, fract(Turned(_BackgroundTex_UV_TransformMatrix))).rgb, 1.0);
    vec2 character = Turned(_CharacterTex_UV_TransformMatrix), label = Turned(_SkillLabelTex_UV_TransformMatrix);
    if (isInBand && IsInside(character)) colour = Over(Plain(texture(_CharacterTex, character), _CharacterTex_IsPremultiplied), colour);
    colour = Over(Border(vUv.x - (vUv.x < (left + right) / 2.0 ? left : right)), colour);
    if (IsInside(label)) colour = Over(Plain(texture(_SkillLabelTex, label), _SkillLabelTex_IsPremultiplied), colour);
    return colour;
}

#elif PASS == 10
// With some of the picture before it.
uniform sampler2D _LastTex;
uniform float _Amount;

vec4 Paint() { return vec4(mix(texture(_MainTex, vUv).rgb, texture(_LastTex, vUv).rgb, _Amount), 1.0); }

#elif PASS == 11
// Only what is bright.
vec4 Paint()
{
    vec3 colour = texture(_MainTex, vUv).rgb;
    return vec4(colour * smoothstep(0.55, 1.0, dot(colour, vec3(0.36, 0.42, 0.22))), 1.0);
}

#elif PASS == 12
// With light laid over it.
uniform sampler2D _LightTex;
uniform float _Amount;

vec4 Paint()
{
    vec3 colour = texture(_MainTex, vUv).rgb;
    return vec4(colour + (1.0 - colour) * texture(_LightTex, vUv).rgb * _Amount, 1.0);
}
#endif

void main() { oColour = Paint(); }
#endif
