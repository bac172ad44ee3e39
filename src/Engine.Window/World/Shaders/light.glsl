#ifndef TAPS
#define TAPS 12
#endif
// The light and air that everything in a scene shares.
uniform vec3 sunWay;            // the way the light travels
uniform vec3 sunColor;
uniform vec3 ambientSky;
uniform vec3 ambientGround;
uniform vec4 fogColor;          // a: how much fog there may be at most
uniform vec2 fogRange;
uniform vec3 eye;
#ifdef SHADOWS
uniform mat4 toShadow;
uniform sampler2D shadowMap;
uniform float shadowStrength;
#endif
uniform vec4 lamps[8];          // place and range, then colour, for up to four lamps
uniform int lampCount;

float sunShare(vec3 place, float slope)
{
#ifndef SHADOWS
    return 1.0;
#else
    vec3 at = (toShadow * vec4(place, 1.0)).xyz * 0.5 + 0.5;
    if (any(lessThan(at, vec3(0.0))) || any(greaterThan(at, vec3(1.0)))) return 1.0;
    vec2 texel = 1.0 / vec2(textureSize(shadowMap, 0));
    float bias = mix(0.0022, 0.0007, slope);
    float lit = 0.0;
    // Points on a disc that is turned a little for every pixel: soft edges without stripes.
    float turn = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715)))) * 6.2831853;
    for (int i = 0; i < TAPS; i++)
    {
        float r = sqrt((float(i) + 0.5) / float(TAPS)) * 2.6;
        float a = float(i) * 2.39996 + turn;
        lit += at.z - bias <= texture(shadowMap, at.xy + vec2(cos(a), sin(a)) * r * texel).r ? 1.0 : 0.0;
    }
    vec2 edge = smoothstep(vec2(0.5), vec2(0.42), abs(at.xy - 0.5));
    return mix(1.0, lit / float(TAPS), shadowStrength * edge.x * edge.y);
#endif
}

vec3 lampLight(vec3 place, vec3 normal)
{
    vec3 sum = vec3(0.0);
    for (int i = 0; i < lampCount; i++)
    {
        vec3 way = lamps[i * 2].xyz - place;
        float near = max(0.0, 1.0 - length(way) / max(lamps[i * 2].w, 0.001));
        sum += lamps[i * 2 + 1].rgb * near * near * (0.5 + 0.5 * dot(normal, normalize(way)));
    }
    return sum;
}

// Bright colours run softly into white instead of being cut off.
vec3 shoulder(vec3 color)
{
    vec3 over = max(color - 0.7, 0.0);
    return min(color, 0.7) + 0.3 * (1.0 - exp(-over / 0.42));
}

float hazeAt(vec3 place) { return smoothstep(fogRange.x, fogRange.y, distance(eye, place)) * fogColor.a; }

vec3 inFog(vec3 color, vec3 place) { return mix(shoulder(color), fogColor.rgb, hazeAt(place)); }
