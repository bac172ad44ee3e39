layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec2 vertexTexCoord;
layout(location = 3) in vec4 vertexColor;
layout(location = 4) in float vertexLift;
uniform mat4 toClip;
uniform vec3 eye;
out vec2 uv;
out vec4 tint;
out vec3 place;

void main()
{
    uv = vertexTexCoord;
    tint = vertexColor;
    place = vertexPosition;
    gl_Position = toClip * vec4(vertexPosition, 1.0);
    // Tested for depth as if it stood a little nearer, but drawn where it is.
    vec4 nearer = toClip * vec4(vertexPosition + normalize(eye - vertexPosition) * vertexLift, 1.0);
    if (nearer.w > 0.1) gl_Position.z = nearer.z / nearer.w * gl_Position.w;
}
