#version 330

in vec2 canvasPoint;
in vec2 fragTexCoord;
in vec4 fragColor;

uniform sampler2D texture0;
uniform sampler2D maskPicture;
uniform vec3 toMaskX;
uniform vec3 toMaskY;
// Left, top, right and bottom, as shares of the picture.
uniform vec4 maskBorder;
uniform vec2 maskGrowth;
uniform float additive;
uniform float dissolve;
uniform float grey;

out vec4 finalColor;

const vec3 ember = vec3(1.0, 0.62, 0.2);

float random(vec2 cell)
{
    return fract(sin(dot(cell, vec2(12.9898, 78.233))) * 43758.5453);
}

float cloud(vec2 point)
{
    vec2 cell = floor(point);
    vec2 inside = smoothstep(0.0, 1.0, fract(point));
    float low = mix(random(cell), random(cell + vec2(1.0, 0.0)), inside.x);
    float high = mix(random(cell + vec2(0.0, 1.0)), random(cell + vec2(1.0, 1.0)), inside.x);
    return mix(low, high, inside.y);
}

// Between its borders a picture is stretched over an area that is larger by a share of it.
float stretch(float at, float low, float high, float growth)
{
    float end = 1.0 + growth;
    at *= end;
    if (at < low) return at;
    if (at > end - high) return at - growth;
    return mix(low, 1.0 - high, (at - low) / (end - low - high));
}

void main()
{
    vec4 color = texture(texture0, fragTexCoord) * fragColor;
    color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114))), grey);

    vec3 point = vec3(canvasPoint, 1.0);
    vec2 masked = vec2(dot(toMaskX, point), dot(toMaskY, point));
    masked.x = stretch(masked.x, maskBorder.x, maskBorder.z, maskGrowth.x);
    masked.y = stretch(masked.y, maskBorder.y, maskBorder.w, maskGrowth.y);
    color *= texture(maskPicture, masked).a;

    if (dissolve > 0.0)
    {
        float left = cloud(canvasPoint / 14.0) * 0.7 + cloud(canvasPoint / 5.0) * 0.3 - (dissolve * 1.1 - 0.05);
        color.rgb = mix(ember * color.a, color.rgb, smoothstep(0.0, 0.08, left));
        color *= smoothstep(0.0, 0.02, left);
    }
    finalColor = vec4(color.rgb, color.a * (1.0 - additive));
}
