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
        uniform vec4 clips[16];
        uniform vec2 softs[16];
        out vec2 pixel;
        out vec2 point;
        out vec4 color;
        flat out ivec2 chosen;
        flat out vec4 clip;
        flat out vec2 slope;
        void main()
        {
            pixel = position;
            point = texturePoint;
            color = tint;
            chosen = ivec2(choice.xy + 0.5);
            clip = clips[int(choice.z + 0.5)];
            slope = 1.0 / max(softs[int(choice.z + 0.5)], vec2(0.001));
            gl_Position = vec4(position / screen * vec2(2.0, -2.0) + vec2(-1.0, 1.0), 0.0, 1.0);
        }
        """;

    // Pictures hold colours multiplied by their alpha, so that soft edges have no dark seam.
    public const string Fragment = """
        #version 330
        in vec2 pixel;
        in vec2 point;
        in vec4 color;
        flat in ivec2 chosen;
        flat in vec4 clip;
        flat in vec2 slope;
        uniform sampler2D picture0, picture1, picture2, picture3, picture4, picture5, picture6, picture7;
        out vec4 result;
        vec4 look()
        {
            if (chosen.x == 0) return textureLod(picture0, point, 0.0);
            if (chosen.x == 1) return textureLod(picture1, point, 0.0);
            if (chosen.x == 2) return textureLod(picture2, point, 0.0);
            if (chosen.x == 3) return textureLod(picture3, point, 0.0);
            if (chosen.x == 4) return textureLod(picture4, point, 0.0);
            if (chosen.x == 5) return textureLod(picture5, point, 0.0);
            if (chosen.x == 6) return textureLod(picture6, point, 0.0);
            return textureLod(picture7, point, 0.0);
        }
        void main()
        {
            vec4 seen = look();
            if (chosen.y == 1) seen.rgb = vec3(dot(seen.rgb, vec3(0.299, 0.587, 0.114)) * color.g);
            else seen.rgb *= color.rgb;
            vec2 edge = clamp(min(pixel - clip.xy, clip.zw - pixel) * slope, 0.0, 1.0);
            result = seen * (color.a * edge.x * edge.y);
            if (chosen.y == 2) result.a = 0.0;
        }
        """;
}
