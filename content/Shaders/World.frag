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
uniform vec3 lightDirections[6];
uniform vec3 lightColors[6];
uniform vec4 lightPlaces[6];
uniform sampler2D shadowPicture;
uniform mat4 toShadow;
uniform float shadowStrength;
uniform sampler2D brushMarks;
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
float shadow(vec3 point)
{
    vec3 place = (toShadow * vec4(point, 1.0)).xyz;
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

#if defined(SCULPTED) && defined(PLAIN)
// For a processor that draws in place of a graphics card: one lamp, and what the clay itself tells of its recesses and edges.
vec3 litClay(vec4 paint)
{
    vec3 side = normalize(normal);
    vec3 view = normalize(eye - worldPoint);
    float facing = max(dot(side, view), 0.0);
    float away = 1.0 - facing;
    float open = min(fragTexCoord.x, 1.0);
    float shine = fragTexCoord.y;
    vec3 light = (ambient + vec3(0.28, 0.22, 0.17) * facing) * (0.5 + 0.5 * open);
    float lit = clamp(dot(side, lightDirections[0]) * -0.62 + 0.45, 0.0, 1.0);
    light = mix(light, lightColors[0] * 1.1, lit);
    float bright = dot(reflect(-view, side), -lightDirections[0]) * 0.5 + 0.5;
    bright *= bright * bright;
    paint.rgb *= 0.45 + 0.55 * open + 0.35 * max(fragTexCoord.x - 1.0, 0.0);
    return paint.rgb * (light + emission) + (rim.rgb * away * away * away * open + glintColor * bright * bright * bright * shine * 0.6 + glow) * paint.a;
}
#elif defined(SCULPTED)
// Polished metal shows the room: night above, a dark wall all round, the lit table below.
vec3 room(vec3 way)
{
    vec3 dark = vec3(0.07, 0.08, 0.15);
    vec3 sky = mix(dark, vec3(0.36, 0.42, 0.57), smoothstep(0.0, 0.5, way.y)) + vec3(0.40, 0.39, 0.36) * smoothstep(0.6, 0.98, way.y);
    vec3 table = mix(dark, vec3(0.60, 0.42, 0.28), smoothstep(0.15, 0.8, -way.y));
    return max(sky, table) + vec3(0.55, 0.50, 0.42) * smoothstep(0.1, 1.0, dot(way, -lightDirections[0]));
}

// Like litPaint, for paint that knows where it lies: a wash has gathered in the recesses, a dry brush has gone over the edges.
vec3 litClay(vec4 paint)
{
    vec3 side = normalize(normal);
    vec3 view = normalize(eye - worldPoint);
    vec2 place = modelPoint.xy + modelPoint.z * vec2(0.7, 0.3);
    vec3 marks = texture(brushMarks, abs(fract(place * 0.7) * 2.0 - 1.0)).rgb - 0.5;
    float open = clamp(fragTexCoord.x + marks.b * 0.15, 0.0, 1.0);
    float brushed = smoothstep(0.25, 0.75, fragTexCoord.x - 1.0 + marks.g * 0.6);
    float shine = fragTexCoord.y;
    vec3 deep = paint.rgb * (paint.rgb * vec3(0.6, 0.5, 0.6) + vec3(0.05, 0.03, 0.1));
    vec3 pale = paint.rgb * 0.6 + vec3(0.40, 0.37, 0.30) * (0.35 + 0.65 * dot(paint.rgb, vec3(0.3, 0.6, 0.1)));
    paint.rgb = mix(mix(deep, paint.rgb * (1.0 + marks.r * 0.2), smoothstep(0.1, 0.8, open)), pale, brushed * 0.6);
    float metal = smoothstep(0.45, 0.75, shine);
    // Looked up a little above the surface, whose own far side else leaves marks on it.
    float sun = 1.0 - shadow(worldPoint + side * 0.04) * 0.68;
    // A little light comes back from whoever looks on, so that faces do not drown under their hats.
    vec3 light = (ambient + vec3(0.28, 0.22, 0.17) * max(dot(side, view), 0.0)) * mix(0.5, 1.0, open);
    for (int i = 0; i < lightCount; i++)
    {
        vec3 from;
        float lit = reach(i, from) * smoothstep(0.15, 0.95, dot(side, from) * 0.5 + 0.5);
        light = i == 0 ? mix(light, lightColors[0] * 1.1, lit * sun) : light + lightColors[i] * lit * open;
    }
    vec3 mirrored = reflect(-view, side);
    vec3 steel = room(mirrored) * mix(0.3, 1.35, open) + light * 0.35;
    float edge = pow(clamp(1.0 - dot(side, view), 0.0, 1.0), 3.0) * mix((0.3 + 0.5 * max(side.y, 0.0)) * open, 1.0, rim.a);
    float glint = pow(max(dot(mirrored, -lightDirections[0]), 0.0), mix(5.0, 60.0, shine)) * mix(0.05, 0.7, shine) * sun * open;
    return paint.rgb * (mix(light, steel, metal) + emission) + (rim.rgb * edge + glintColor * glint + glow) * paint.a;
}
#endif

// The first light turns the cool shadow into its own colour, further ones add to it.
vec3 litPaint(vec4 paint)
{
    vec3 side = normalize(normal);
    vec3 view = normalize(eye - worldPoint);
    vec3 light = ambient;
    float open = 1.0 - shadow(worldPoint);
    for (int i = 0; i < lightCount; i++)
    {
        vec3 from;
        float lit = reach(i, from) * smoothstep(0.15, 1.0, dot(side, from) * 0.5 + 0.5);
        light = i == 0 ? mix(ambient, lightColors[0], lit * open) : light + lightColors[i] * lit;
    }
    float ground = mix(0.78, 1.0, smoothstep(heights.x, heights.y, worldPoint.y));
    float edge = pow(clamp(1.0 - dot(side, view), 0.0, 1.0), 3.0) * mix(0.35 + 0.65 * max(side.y, 0.0), 1.0, rim.a);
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
#if defined(PAINTED) && defined(SCULPTED)
    vec3 shown = litClay(paint);
#elif defined(PAINTED)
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
