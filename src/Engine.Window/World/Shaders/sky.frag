// Paints the whole horizon once into a wide picture: x is the direction, y the height.
in vec2 uv;
uniform vec3 skyTop;
uniform vec3 skyMiddle;
uniform vec3 skyLow;
uniform vec4 fogColor;
uniform vec3 sunDisc;           // yaw, height, radius in degrees
uniform vec3 sunColor;
out vec4 result;

float hash(vec2 p) { return fract(sin(dot(p, vec2(127.1, 311.7))) * 43758.5453); }

// Repeats after `period` cells along x, so that the picture closes around the horizon.
float noise(vec2 p, float period)
{
    vec2 i = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    vec2 a = vec2(mod(i.x, period), i.y), b = vec2(mod(i.x + 1.0, period), i.y);
    return mix(mix(hash(a), hash(b), f.x), mix(hash(a + vec2(0, 1)), hash(b + vec2(0, 1)), f.x), f.y);
}

float layers(vec2 p, float period)
{
    float sum = 0.0, weight = 0.5;
    for (int i = 0; i < 5; i++)
    {
        sum += noise(p, period) * weight;
        p *= 2.0;
        period *= 2.0;
        weight *= 0.5;
    }
    return sum;
}

void main()
{
    float yaw = uv.x * 360.0 - 180.0;
    float height = uv.y * 70.0 - 10.0;

    vec3 color = mix(skyLow, skyMiddle, smoothstep(-2.0, 14.0, height));
    color = mix(color, skyTop, smoothstep(10.0, 46.0, height));

    // The sun's disc and the air that glows around it.
    vec2 fromSun = vec2(yaw - sunDisc.x, height - sunDisc.y);
    fromSun.x -= 360.0 * floor((fromSun.x + 180.0) / 360.0);
    float away = length(fromSun);
    if (sunDisc.z > 0.0)
    {
        color += sunColor * 0.35 * exp(-away / (sunDisc.z * 3.0));
        color = mix(color, min(sunColor * vec3(1.05, 0.98, 0.8), vec3(1.0)), smoothstep(sunDisc.z, sunDisc.z * 0.93, away) * 0.92);
    }

    // Long, thin clouds that light up where the sun is near.
    float cloud = layers(vec2(uv.x * 12.0, height * 0.32), 12.0);
    float streak = layers(vec2(uv.x * 24.0 + 3.0, height * 0.9), 24.0);
    float cover = smoothstep(0.46, 0.72, cloud * 0.75 + streak * 0.3) * smoothstep(1.0, 9.0, height) * 0.75;
    vec3 cloudColor = mix(skyTop * 0.85 + skyLow * 0.15, skyLow * 1.12 + sunColor * 0.08, exp(-away / 40.0) * 0.8 + smoothstep(0.5, 0.8, streak) * 0.3);
    color = mix(color, cloudColor, cover);

    // Mountain ranges, each nearer one darker and lower, the nearest with trees on its back.
    vec3 haze = mix(skyLow, fogColor.rgb, 0.5);
    for (int i = 0; i < 4; i++)
    {
        float near = float(i) / 3.0;
        float period = 10.0 + float(i) * 5.0;
        float ridge = layers(vec2(uv.x * period + float(i) * 7.3, float(i) * 3.1), period);
        float top = mix(13.0, 3.6, near) * (0.25 + ridge * 1.1) - 1.2;
        if (i == 3)
        {
            float tree = abs(fract(uv.x * 420.0) - 0.5) * 2.0;
            float tall = noise(vec2(floor(uv.x * 420.0), 5.0), 420.0);
            top += max(0.0, 1.0 - tree) * (0.4 + tall * 1.3) * step(0.3, noise(vec2(uv.x * 40.0, 2.0), 40.0));
        }
        vec3 rock = mix(haze, skyTop * 0.28 + skyMiddle * 0.12, 0.18 + near * 0.5);
        rock = mix(rock, haze, smoothstep(top, top - 5.0, height) * 0.55);
        color = mix(color, rock, smoothstep(top + 0.12, top - 0.12, height));
    }
    color = mix(color, fogColor.rgb, smoothstep(2.2, -0.6, height));
    result = vec4(color, 1.0);
}
