#version 330

in vec3 modelPoint;
in vec3 worldPoint;
in vec3 normal;
in vec2 fragTexCoord;
in vec4 fragColor;

uniform sampler2D texture0;
uniform vec4 color;
uniform float additive;
uniform float emission;
uniform vec3 glow;
uniform vec4 rim;
uniform float dissolve;
uniform vec3 eye;
uniform vec3 ambient;
uniform int lightCount;
uniform vec3 lightDirections[4];
uniform vec3 lightColors[4];
uniform vec4 lightPlaces[4];
uniform sampler2D shadowPicture;
uniform mat4 toShadow;
uniform float shadowStrength;
uniform vec2 heights;
uniform vec4 fogColor;
uniform vec2 fogRange;
uniform float mirrored;

out vec4 finalColor;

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

const vec2 around[12] = vec2[12](
    vec2(0.76, 0.24), vec2(-0.8, 0.35), vec2(0.4, -0.83), vec2(-0.19, 0.68), vec2(0.2, 0.0), vec2(-0.26, 0.24),
    vec2(0.04, -0.46), vec2(0.33, 0.43), vec2(-0.6, -0.11), vec2(0.55, -0.35), vec2(-0.34, -0.68), vec2(0.23, 0.95));

// The share of a point that lies in the first light's shadow, with a soft edge.
float shadow()
{
    vec3 place = (toShadow * vec4(worldPoint, 1.0)).xyz;
    if (shadowStrength <= 0.0 || any(lessThan(place.xy, vec2(0.0))) || any(greaterThan(place.xy, vec2(1.0)))) return 0.0;
    vec2 spread = 2.4 / vec2(textureSize(shadowPicture, 0));
    float hidden = 0.0;
    int looks = 4;
    // Only where the first looks disagree there is an edge that needs more.
    for (int i = 0; i < looks; i++)
    {
        hidden += step(texture(shadowPicture, place.xy + around[i] * spread).r, min(place.z, 1.0) - 0.002);
        if (i == 3 && hidden > 0.5 && hidden < 3.5) looks = 12;
    }
    return hidden / float(looks) * shadowStrength;
}

// How bright a light is here, and where it comes from.
float reach(int i, out vec3 from)
{
    from = -lightDirections[i];
    if (lightPlaces[i].w <= 0.0) return 1.0;
    vec3 way = lightPlaces[i].xyz - worldPoint;
    float nearness = max(1.0 - length(way) / lightPlaces[i].w, 0.0);
    from = normalize(way);
    return nearness * nearness;
}

// The first light turns the cool shadow into its own colour, further ones add to it.
vec3 litPaint(vec4 paint)
{
    vec3 side = normalize(normal);
    vec3 view = normalize(eye - worldPoint);
    vec3 light = ambient;
    float open = 1.0 - shadow();
    for (int i = 0; i < lightCount; i++)
    {
        vec3 from;
        float lit = reach(i, from) * smoothstep(0.15, 1.0, dot(side, from) * 0.5 + 0.5);
        light = i == 0 ? mix(ambient, lightColors[0], lit * open) : light + lightColors[i] * lit;
    }
    float ground = mix(0.78, 1.0, smoothstep(heights.x, heights.y, worldPoint.y));
    float edge = pow(1.0 - max(dot(side, view), 0.0), 3.0) * mix(0.35 + 0.65 * max(side.y, 0.0), 1.0, rim.a);
    float glint = pow(max(dot(side, normalize(view - lightDirections[0])), 0.0), 40.0) * 0.28 * open;
    return paint.rgb * (light * ground + emission) + (rim.rgb * edge + glintColor * glint + glow) * paint.a;
}

void main()
{
    vec4 tint = fragColor * color;
    vec4 paint = vec4(tint.rgb * tint.a, tint.a);
#ifdef TEXTURED
    paint *= texture(texture0, fragTexCoord);
    if (paint.a < 0.004) discard;
#endif

#ifdef DISSOLVES
    float left = cloud(modelPoint * 9.0) * 0.7 + cloud(modelPoint * 23.0) * 0.3 - (dissolve * 1.1 - 0.05);
    if (left < 0.0) discard;
#endif
#ifdef PAINTED
    vec3 shown = litPaint(paint);
#else
    vec3 shown = paint.rgb * (1.0 + emission);
#endif
#ifdef DISSOLVES
    shown = mix(ember * paint.a, shown, smoothstep(0.0, 0.06, left));
#endif
    float fog = clamp((distance(eye, worldPoint) - fogRange.x) / (fogRange.y - fogRange.x), 0.0, 1.0) * fogColor.a;
    shown = mix(shown, fogColor.rgb * paint.a * (1.0 - additive), fog);
    finalColor = vec4(shown, paint.a * (1.0 - additive));
    // Varnish shows best what stands close to it.
    if (mirrored > 0.0) finalColor *= mirrored * exp(-1.1 * max(worldPoint.y, 0.0));
}
