#include light.glsl
in vec3 place;
in vec4 tint;

uniform float alpha;            // _Alpha
out vec4 result;

void main()
{
    if (alpha < 0.99 && fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715)))) >= alpha) discard;
    result = vec4(inFog(mix(vec3(0.13, 0.07, 0.06), tint.rgb * 0.25, 0.35), place), 1.0);
}
