#version 330

in vec3 modelPoint;
in vec3 worldPoint;
in vec3 normal;
in vec2 fragTexCoord;
in vec4 fragColor;

uniform sampler2D texture0;
uniform vec4 color;
uniform bool painted;
uniform float additive;
uniform float emission;
uniform float dissolve;
uniform vec3 eye;
uniform vec3 ambient;
uniform int lightCount;
uniform vec3 lightDirections[4];
uniform vec3 lightColors[4];
uniform vec2 heights;
uniform vec4 fogColor;
uniform vec2 fogRange;

out vec4 finalColor;

const vec3 rimColor = vec3(0.55, 0.66, 1.0);
const vec3 glintColor = vec3(1.0, 0.93, 0.78);
const vec3 ember = vec3(1.0, 0.55, 0.15);

float random(vec3 cell)
{
    return fract(sin(dot(cell, vec3(12.9898, 78.233, 37.719))) * 43758.5453);
}

float cloud(vec3 point)
{
    vec3 cell = floor(point);
    vec3 inside = smoothstep(0.0, 1.0, fract(point));
    vec4 near = vec4(random(cell), random(cell + vec3(1, 0, 0)), random(cell + vec3(0, 1, 0)), random(cell + vec3(1, 1, 0)));
    vec4 far = vec4(random(cell + vec3(0, 0, 1)), random(cell + vec3(1, 0, 1)), random(cell + vec3(0, 1, 1)), random(cell + vec3(1, 1, 1)));
    vec4 layers = mix(near, far, inside.z);
    vec2 rows = mix(layers.xz, layers.yw, inside.x);
    return mix(rows.x, rows.y, inside.y);
}

// The first light turns the cool shadow into its own colour, further ones add to it.
vec3 litPaint(vec4 paint)
{
    vec3 side = normalize(normal);
    vec3 view = normalize(eye - worldPoint);
    vec3 light = ambient;
    for (int i = 0; i < lightCount; i++)
    {
        float lit = smoothstep(0.15, 1.0, dot(side, -lightDirections[i]) * 0.5 + 0.5);
        light = i == 0 ? mix(ambient, lightColors[0], lit) : light + lightColors[i] * lit;
    }
    float ground = mix(0.78, 1.0, smoothstep(heights.x, heights.y, worldPoint.y));
    float rim = pow(1.0 - max(dot(side, view), 0.0), 3.0) * 0.55 * (0.35 + 0.65 * max(side.y, 0.0));
    float glint = pow(max(dot(side, normalize(view - lightDirections[0])), 0.0), 40.0) * 0.28;
    return paint.rgb * (light * ground + emission) + (rimColor * rim + glintColor * glint) * paint.a;
}

void main()
{
    vec4 tint = fragColor * color;
    vec4 paint = texture(texture0, fragTexCoord) * vec4(tint.rgb * tint.a, tint.a);
    if (paint.a < 0.004) discard;

    vec3 shown = painted ? litPaint(paint) : paint.rgb * (1.0 + emission);
    if (dissolve > 0.0)
    {
        float left = cloud(modelPoint * 9.0) * 0.7 + cloud(modelPoint * 23.0) * 0.3 - (dissolve * 1.1 - 0.05);
        if (left < 0.0) discard;
        shown = mix(ember * paint.a, shown, smoothstep(0.0, 0.06, left));
    }
    float fog = clamp((distance(eye, worldPoint) - fogRange.x) / (fogRange.y - fogRange.x), 0.0, 1.0) * fogColor.a;
    shown = mix(shown, fogColor.rgb * paint.a * (1.0 - additive), fog);
    finalColor = vec4(shown, paint.a * (1.0 - additive));
}
