in vec2 uv;
uniform sampler2D mainTexture;
uniform mat4 toWay;             // clip space to a direction in the world
uniform vec3 daylight;
out vec4 result;

void main()
{
    vec4 far = toWay * vec4(uv * 2.0 - 1.0, 1.0, 1.0);
    vec3 way = normalize(far.xyz);
    float height = degrees(asin(way.y));
    float yaw = degrees(atan(way.x, way.z));
    // The seam lies where the angle jumps; explicit sizes keep it from showing.
    result = textureLod(mainTexture, vec2(yaw / 360.0 + 0.5, clamp((height + 10.0) / 70.0, 0.002, 0.998)), 0.0);
    result.rgb *= daylight;
}
