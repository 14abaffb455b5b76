#version 330

in vec2 point;

uniform sampler2D picture;
uniform vec2 tap;

out vec4 finalColor;

void main()
{
    vec4 sum = vec4(0.0);
    float whole = 0.0;
    for (int x = -2; x <= 2; x++)
    {
        for (int y = -2; y <= 2; y++)
        {
            float weight = exp(-0.3 * float(x * x + y * y));
            sum += texture(picture, point + vec2(x, y) * tap) * weight;
            whole += weight;
        }
    }
    finalColor = sum / whole;
}
