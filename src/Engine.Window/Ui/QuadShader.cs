namespace Bannerhall.Engine.Window;

static class QuadShader
{
    public const string Vertex = """
        #version 330
        in vec2 position;
        in vec2 texturePoint;
        in vec4 tint;
        in vec4 choice;
        uniform vec2 screen;
        out vec2 pixel;
        out vec2 point;
        out vec4 color;
        flat out ivec3 chosen;
        void main()
        {
            pixel = position;
            point = texturePoint;
            color = tint;
            chosen = ivec3(choice.xyz + 0.5);
            gl_Position = vec4(position / screen * vec2(2.0, -2.0) + vec2(-1.0, 1.0), 0.0, 1.0);
        }
        """;

    // Pictures hold colours multiplied by their alpha, so that soft edges have no dark seam.
    public const string Fragment = """
        #version 330
        in vec2 pixel;
        in vec2 point;
        in vec4 color;
        flat in ivec3 chosen;
        uniform vec4 clips[16];
        uniform vec2 softs[16];
        uniform sampler2D picture0, picture1, picture2, picture3, picture4, picture5, picture6, picture7;
        out vec4 result;
        vec4 look()
        {
            switch (chosen.x)
            {
                case 0: return textureLod(picture0, point, 0.0);
                case 1: return textureLod(picture1, point, 0.0);
                case 2: return textureLod(picture2, point, 0.0);
                case 3: return textureLod(picture3, point, 0.0);
                case 4: return textureLod(picture4, point, 0.0);
                case 5: return textureLod(picture5, point, 0.0);
                case 6: return textureLod(picture6, point, 0.0);
                default: return textureLod(picture7, point, 0.0);
            }
        }
        void main()
        {
            vec4 clip = clips[chosen.z];
            vec2 inside = min(pixel - clip.xy, clip.zw - pixel);
            if (inside.x < 0.0 || inside.y < 0.0) discard;
            vec2 edge = clamp(inside / max(softs[chosen.z], vec2(0.001)), 0.0, 1.0);
            vec4 seen = look();
            if (chosen.y == 1) seen.rgb = vec3(dot(seen.rgb, vec3(0.299, 0.587, 0.114)) * color.g);
            else seen.rgb *= color.rgb;
            float alpha = color.a * edge.x * edge.y;
            result = vec4(seen.rgb * alpha, chosen.y == 2 ? 0.0 : seen.a * alpha);
        }
        """;
}
