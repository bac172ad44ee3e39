#include light.glsl
in vec3 place;
in vec4 tint;
out vec4 result;

void main()
{
    result = vec4(inFog(mix(vec3(0.13, 0.07, 0.06), tint.rgb * 0.25, 0.35), place), 1.0);
}
