#version 330

in vec3 modelPoint;
in vec3 worldPoint;
in vec3 normal;
in vec2 fragTexCoord;
in vec4 fragColor;

uniform vec4 color;
uniform float emission;
uniform vec3 glow;
uniform int finish;
uniform vec4 ink;
uniform vec3 eye;
uniform vec3 ambient;
uniform vec4 mist;
uniform vec3 sunDirection;
uniform vec3 sunColor;
uniform int lampCount;
uniform vec4 lampPlaces[24];
uniform vec3 lampColors[24];
uniform sampler2D shadowPicture;
uniform mat4 toShadow;
uniform vec3 shadowReach;
uniform sampler2D heightPicture;
uniform mat4 toHeight;
uniform vec3 heightReach;
uniform sampler2D mirrorPicture;
uniform vec2 pictureSize;
uniform float mirrors;
uniform sampler2D noisePicture;
uniform float seed;
uniform vec3 extents;
uniform vec3 grain;

out vec4 finalColor;

const int wood = 1, card = 2, flock = 3, stone = 4, lacquer = 5, dots = 6, scales = 7, stripes = 8, leaves = 9, stars = 10, carved = 11, turf = 12;
const float golden = 2.39996;

#if defined(CLAY)
// Smooth skin shows every grain of a shadow that cloth, wood and stone swallow.
const int shadowSamples = 32, openSamples = 32;
#else
const int shadowSamples = 20, openSamples = 16;
#endif

// The lamp hangs over the middle of the stage and does not reach the corners of the room.
const vec3 poolCenter = vec3(0.0, 0.0, 2.5);

float random(vec2 cell)
{
    return texelFetch(noisePicture, ivec2(cell) & 255, 0).r;
}

float noise(vec2 at)
{
    vec2 cell = floor(at);
    return texture(noisePicture, (cell + smoothstep(0.0, 1.0, at - cell) + 0.5) / 256.0).g;
}

float clouds(vec2 at)
{
    return noise(at) * 0.55 + noise(at * 2.1 + 17.0) * 0.3 + noise(at * 4.3 + 5.0) * 0.15;
}

// Where a point lies on the skin of its shape, in units of the world.
vec2 skin(vec3 side)
{
    // Only turned shapes have texture points of their own.
    if (distance(fragTexCoord, vec2(0.5)) > 0.0001) return vec2(fragTexCoord.x * 6.2832 * extents.x, modelPoint.y);
    if (abs(side.y) > 0.75) return worldPoint.xz;
    return abs(side.x) > abs(side.z) ? worldPoint.zy : worldPoint.xy;
}

// Neighbours look in directions as different as can be, so that what they see mixes well.
float turn()
{
    return fract(52.98 * fract(dot(gl_FragCoord.xy, vec2(0.0671, 0.00584)))) * 6.2832;
}

// The share of the lamp's light that arrives. Shadows are sharp where they begin and soften with the way.
float sunlight(vec3 side)
{
    vec3 place = (toShadow * vec4(worldPoint + side * 0.03, 1.0)).xyz;
    if (any(lessThan(place.xy, vec2(0.0))) || any(greaterThan(place.xy, vec2(1.0)))) return 1.0;
    place.z = min(place.z, 1.0);
    float angle = turn(), way = 0.0, hidden = 0.0;
    for (int i = 0; i < 8; i++, angle += golden)
    {
        float depth = texture(shadowPicture, place.xy + vec2(cos(angle), sin(angle)) * sqrt((float(i) + 0.5) / 8.0) * 0.5 / shadowReach.xy).r;
        float ahead = (place.z - depth) * shadowReach.z;
        if (ahead > 0.02) { way += ahead; hidden += 1.0; }
    }
    if (hidden == 0.0) return 1.0;
    vec2 spread = clamp(way / hidden * 0.11, 0.02, 0.55) / shadowReach.xy;
    hidden = 0.0;
    for (int i = 0; i < shadowSamples; i++, angle += golden)
        hidden += step(0.015, (place.z - texture(shadowPicture, place.xy + vec2(cos(angle), sin(angle)) * sqrt((float(i) + 0.5) / float(shadowSamples)) * spread).r) * shadowReach.z);
    return 1.0 - hidden / float(shadowSamples);
}

// How much of the room's light finds its way between the things that stand around.
float openness(vec3 side)
{
    vec3 place = (toHeight * vec4(worldPoint + side * 0.04, 1.0)).xyz;
    if (any(lessThan(place.xy, vec2(0.0))) || any(greaterThan(place.xy, vec2(1.0)))) return 1.0;
    float angle = turn(), blocked = 0.0, whole = 0.0;
    for (int i = 0; i < openSamples; i++, angle += golden)
    {
        float reach = 0.06 + 1.9 * pow((float(i) + 0.5) / float(openSamples), 2.0);
        vec2 way = vec2(cos(angle), sin(angle));
        float rise = (place.z - texture(heightPicture, place.xy + way * reach / heightReach.xy * vec2(1.0, 1.0)).r) * heightReach.z;
        float weight = side.y > 0.6 ? 1.0 : max(0.15 + dot(way, normalize(side.xz + 0.0001)), 0.0);
        blocked += weight * clamp(rise / sqrt(rise * rise + reach * reach), 0.0, 1.0);
        whole += weight;
    }
    // Of what stands upright only one half is looked at, which tells less.
    return 1.0 - mix(0.5, 0.85, abs(side.y)) * blocked / max(whole, 0.001);
}

// Two vines that a knife has wound round each other, with a berry in every gap; deep is dark.
float vines(vec2 at)
{
    float bend = 0.13 * sin(at.x * 6.2832);
    float stems = min(abs(at.y - bend), abs(at.y + bend));
    vec2 gap = vec2(fract(at.x * 2.0) - 0.5, at.y * 2.0);
    return smoothstep(0.012, 0.05, stems) * smoothstep(0.0, 0.07, abs(length(gap) - 0.13)) * smoothstep(0.0, 0.025, abs(abs(at.y) - 0.2));
}

// What the finish does to the paint: the pattern, small bumps, and how it shines.
vec3 finished(vec3 paint, inout vec3 side, out float shine)
{
    vec2 at = skin(side);
    vec3 pattern = ink.a > 0.0 ? ink.rgb : paint * 0.55;
    shine = 0.12;
#if defined(CLAY)
    {
        // As on figures: a dark wash has gathered in the recesses, and a dry brush has gone over the edges.
        vec2 place = modelPoint.xy * 1.3 + modelPoint.z * vec2(0.9, 0.5);
        float streaks = (clouds(place * vec2(7.0, 5.0)) - 0.5) * (1.0 - smoothstep(0.4, 0.7, fragTexCoord.y)), dry = noise(place * vec2(21.0, 13.0)) - 0.5;
        float relief = fragTexCoord.x;
        float deepness = smoothstep(0.1, 0.85, clamp(relief + dry * 0.15, 0.0, 1.0));
        float brushed = smoothstep(0.2, 0.75, relief - 1.0 + dry * 0.6);
        vec3 deep = paint * (paint * vec3(0.6, 0.5, 0.6) + vec3(0.05, 0.03, 0.1));
        vec3 pale = paint * 0.6 + vec3(0.40, 0.37, 0.30) * (0.35 + 0.65 * dot(paint, vec3(0.3, 0.6, 0.1)));
        paint = mix(mix(deep, paint * (1.0 + streaks * 0.22), deepness), pale, brushed * 0.6);
        shine = fragTexCoord.y;
    }
#elif defined(WOOD)
    {
        float along = dot(modelPoint, grain);
        vec2 across = grain.x > 0.5 ? modelPoint.zy : grain.y > 0.5 ? modelPoint.xz : modelPoint.xy;
        float drift = seed * 90.0;
        // The heart of the tree lies beside the plank, and wanders.
        vec2 heart = vec2(seed * 2.6 - 1.3, 0.5 + seed) + 0.5 * vec2(noise(vec2(along * 0.22 + drift, 3.0)), noise(vec2(along * 0.3, drift))) - 0.25;
        float rings = length((across - heart) * vec2(1.0, 0.8)) * 4.6 + noise(vec2(along * 0.8 + drift, across.x * 3.0)) * 0.9;
        float ring = fract(rings);
        float late = smoothstep(0.25, 0.95, ring) * smoothstep(1.0, 0.96, ring);
        float threads = (across.x + across.y) * 46.0;
        float fibre = mix(noise(vec2(along * 2.4 + drift, threads)), 0.5, clamp(fwidth(threads) * 0.9 - 0.3, 0.0, 1.0));
        float dark = late * 0.6 + fibre * 0.4;
        paint *= mix(1.18, 0.68, dark) * mix(0.8, 1.15, noise(vec2(along * 0.35 + drift, across.x))) * (0.88 + 0.2 * seed);
        // Dirt has gathered between the planks.
        if (finish == wood && grain.x > 0.5 && side.y > 0.75) paint *= mix(0.3, 1.0, smoothstep(0.0, 0.09, extents.z - abs(modelPoint.z)));
        if (finish == wood && extents.x > 10.0 && side.z < -0.25) paint *= 0.12;
        side = normalize(side + vec3(0.0, 0.0, (fibre - 0.5) * 0.08));
        if (finish == carved && side.z < -0.5)
        {
            vec2 cut = vec2(along, grain.x > 0.5 ? modelPoint.y : modelPoint.x);
            float deep = vines(cut);
            vec2 slope = vec2(deep - vines(cut + vec2(0.02, 0.0)), deep - vines(cut + vec2(0.0, 0.02)));
            if (grain.x < 0.5) slope = slope.yx;
            paint *= mix(0.42, 1.1, deep);
            side = normalize(side + vec3(slope * 0.9, 0.0));
        }
        shine = 0.5 + 0.4 * (1.0 - dark);
    }
#elif defined(FLOCK)
    {
        vec3 facing = normalize(cross(dFdx(modelPoint), dFdy(modelPoint)));
        facing *= facing;
        float tuft = dot(facing, vec3(noise(modelPoint.zy * 17.0), noise(modelPoint.xz * 17.0), noise(modelPoint.xy * 17.0)));
        float fluff = dot(facing, vec3(noise(modelPoint.zy * 41.0), noise(modelPoint.xz * 41.0), noise(modelPoint.xy * 41.0)));
        if (finish == turf)
        {
            // Seen from afar, single tufts are no longer told apart, only patches.
            float far = min(length(dFdx(modelPoint)), length(dFdy(modelPoint)));
            fluff = mix(fluff, 0.5, clamp(far * 41.0 - 0.25, 0.0, 0.8));
            tuft = mix(tuft, 0.5, clamp(far * 17.0 - 0.1, 0.0, 0.5));
            paint *= 0.78 + 0.44 * clouds(worldPoint.xz * 0.9);
        }
        paint *= 0.25 + 0.7 * tuft + 0.6 * fluff;
        side = normalize(side + vec3(tuft - 0.5, fluff - 0.5, 0.5 - tuft) * 0.8);
        shine = 0.0;
    }
#elif defined(STONE)
    {
        vec2 row = at * vec2(2.6, 4.4);
        row.x += 0.5 * mod(floor(row.y), 2.0) + 0.3 * random(vec2(floor(row.y), 1.0));
        vec2 inside = fract(row), block = floor(row);
        float joint = smoothstep(0.0, 0.09, min(inside.x, 1.0 - inside.x)) * smoothstep(0.0, 0.15, min(inside.y, 1.0 - inside.y));
        paint *= mix(0.45, 0.82 + 0.36 * random(block), joint) * (0.86 + 0.28 * clouds(at * 7.0));
        side = normalize(side + vec3(0.0, (0.5 - inside.y) * 0.35 * joint, 0.0));
        shine = 0.1;
    }
#else
    {
        float mark = 0.0;
        if (finish == dots)
        {
            vec2 row = at * 3.4 + vec2(0.5 * mod(floor(at.y * 3.4), 2.0), 0.0);
            mark = smoothstep(0.23, 0.17, length(fract(row) - 0.5));
        }
        else if (finish == scales)
        {
            vec2 row = at * vec2(2.2, 4.0);
            row.x += 0.5 * mod(floor(row.y), 2.0);
            float arc = length((fract(row) - vec2(0.5, 0.0)) * vec2(1.0, 0.8));
            mark = smoothstep(0.07, 0.02, abs(arc - 0.45)) + 0.5 * smoothstep(0.05, 0.01, abs(arc - 0.27));
        }
        else if (finish == stripes) mark = smoothstep(0.14, 0.08, abs(fract(at.y * 3.0 + 0.25 * sin(at.x * 1.7)) - 0.5));
        else if (finish == leaves)
        {
            vec2 row = at * 2.5 + vec2(0.0, 0.5 * mod(floor(at.x * 2.5), 2.0));
            vec2 inside = (fract(row) - 0.5) * (random(floor(row)) > 0.5 ? vec2(1.0) : vec2(-1.0, 1.0));
            inside = mat2(0.77, 0.64, -0.64, 0.77) * inside;
            float width = 0.17 * (1.0 - pow(abs(inside.y) / 0.4, 1.6));
            mark = smoothstep(0.02, -0.02, abs(inside.x) - width) * (1.0 - 0.8 * smoothstep(0.03, 0.01, abs(inside.x)));
        }
        else if (finish == stars)
        {
            vec2 cell = floor(at * 1.6), inside = fract(at * 1.6) - 0.5 - (vec2(random(cell), random(cell + 5.0)) - 0.5) * 0.5;
            float ray = 0.5 + 0.5 * cos(atan(inside.y, inside.x) * 5.0);
            mark = smoothstep(0.02, -0.02, length(inside) - mix(0.05, 0.14, ray));
        }
        float fibre = noise(at * vec2(46.0, 60.0));
        float stroke = clouds(at * vec2(2.2, 5.0));
        // Print that wore off a little, and never reached the edges that were cut.
        float isPrinted = distance(fragTexCoord, vec2(0.5)) > 0.0001 ? 1.0 : step(0.8, max(-side.z, abs(side.y)));
        paint = mix(paint, pattern, mark * (0.75 + 0.25 * stroke) * isPrinted);
        paint *= 0.9 + 0.12 * fibre + 0.2 * (stroke - 0.5);
        side = normalize(side + vec3(fibre - 0.5, noise(at * 52.0) - 0.5, 0.0) * (finish == 0 ? 0.05 : 0.16));
        shine = finish == 0 ? 0.28 : 0.05;
    }
#endif
    return paint;
}

void main()
{
    vec4 tint = fragColor * color;
    vec3 side = normalize(normal), view = normalize(eye - worldPoint);
    vec3 bumped = side;
    float shine;
    vec3 paint = finished(tint.rgb, bumped, shine);
    float open = openness(side);
#if defined(CLAY)
    open *= mix(0.45, 1.0, smoothstep(0.1, 0.95, fragTexCoord.x));
#endif
    float pool = mix(0.2, 1.0, exp(-pow(length(cross(worldPoint - poolCenter, sunDirection)) / 8.6, 3.0)));
    float lit = smoothstep(0.12, 1.0, dot(bumped, -sunDirection) * 0.5 + 0.5) * pool;
    if (lit > 0.01) lit *= sunlight(side);

    vec3 sky = ambient * (0.8 + 0.5 * side.y) + vec3(0.10, 0.05, 0.02) * max(0.4 - side.y, 0.0);
    // The moon stands behind the hills and runs along every edge that looks up to it.
    vec3 moonlight = ambient * 2.6 * smoothstep(9.0, 15.0, worldPoint.z);
    sky += moonlight * (0.45 + 0.9 * max(side.y, 0.0) * step(0.5, worldPoint.y));
    vec3 light = sky * open * open * mix(0.65, 1.0, pool) + sunColor * lit * mix(0.6, 1.0, open);
    vec3 glints = sunColor * pow(max(dot(bumped, normalize(view - sunDirection)), 0.0), 46.0) * shine * lit;
    for (int i = 0; i < lampCount; i++)
    {
        vec3 way = lampPlaces[i].xyz - worldPoint;
        float far = length(way), near = max(1.0 - pow(far / lampPlaces[i].w, 2.0), 0.0);
        vec3 from = way / far;
        float given = near * near * 2.2 / (1.7 + far * far * 0.25);
        light += lampColors[i] * given * smoothstep(-0.25, 1.0, dot(bumped, from)) * mix(0.35, 1.0, open);
        glints += lampColors[i] * given * pow(max(dot(bumped, normalize(view + from)), 0.0), 60.0) * shine * 1.5;
    }
    // Rounding may take it out of its bounds, and the power of less than nothing is no number: it would spread as a black square.
    float slant = clamp(1.0 - dot(side, view), 0.0, 1.0);
    float edge = pow(slant, 3.0);
#if defined(CLAY)
    // Polished metal shows the room: night above, the lit table below, and the lamp.
    float metal = smoothstep(0.45, 0.75, shine);
    vec3 way = reflect(-view, bumped);
    vec3 dark = vec3(0.07, 0.08, 0.15);
    vec3 above = mix(dark, vec3(0.36, 0.42, 0.57), smoothstep(0.0, 0.5, way.y)) + vec3(0.40, 0.39, 0.36) * smoothstep(0.6, 0.98, way.y);
    vec3 below = mix(dark, vec3(0.60, 0.42, 0.28), smoothstep(0.15, 0.8, -way.y));
    vec3 room = max(above, below) + vec3(0.55, 0.50, 0.42) * smoothstep(0.1, 1.0, dot(way, -sunDirection)) * (0.3 + 0.7 * lit);
    light = mix(light, room * mix(0.3, 1.35, open) + light * 0.28, metal);
    glints *= 0.55;
#endif
    vec3 shown = paint * (light + emission * 2.2) + glints + glow;
    shown += ambient * edge * (0.35 + 0.65 * max(side.y, 0.0)) * open * (shine > 0.4 ? 0.0 : 0.9);
#if !defined(CLAY)
    if (mirrors > 0.0 && shine > 0.4 && side.y > 0.8)
    {
        vec2 at = gl_FragCoord.xy / pictureSize + (bumped.xz - side.xz) * vec2(0.12, 0.25);
        shown += texture(mirrorPicture, at).rgb * (0.03 + 0.9 * pow(slant, 5.0)) * shine;
    }
#endif

    float distance = length(eye - worldPoint);
    float thick = mist.a * (1.0 - exp(-pow(max(worldPoint.z - 4.0, 0.0) * 0.085, 1.5))) * mix(1.0, 0.25, smoothstep(0.0, 4.5, worldPoint.y));
    shown = mix(shown, mist.rgb, clamp(thick, 0.0, 1.0) * (1.0 - clamp(emission, 0.0, 0.8)));
    // Solid things tell how far away they are, and the bare table tells that it is one.
    finalColor = tint.a < 0.99 ? vec4(shown * tint.a, tint.a) : vec4(shown, worldPoint.y < 0.06 ? -distance : distance);
}
