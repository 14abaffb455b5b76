#version 330

in vec2 vertexPosition;
in vec2 vertexTexCoord;
in vec4 vertexColor;

uniform mat4 mvp;

out vec2 canvasPoint;
out vec2 fragTexCoord;
out vec4 fragColor;

void main()
{
    canvasPoint = vertexPosition;
    fragTexCoord = vertexTexCoord;
    fragColor = vec4(vertexColor.rgb * vertexColor.a, vertexColor.a);
    gl_Position = mvp * vec4(vertexPosition, 0.0, 1.0);
}
