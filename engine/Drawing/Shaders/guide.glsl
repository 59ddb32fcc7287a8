// The band on the ground that shows the way: arrows that run ahead of the truck and fade at both ends.

#include "surface.glsl"

#ifdef VERTEX
void main()
{
    uv = meshUv;
    placeVertex(meshPosition, meshNormal);
#ifndef DEPTH_ONLY
    vertexColor = meshColor;
#endif
}
#endif

#ifdef FRAGMENT
#undef LAMPS // they shed no light on it
#include "lighting.glsl"

uniform vec4 _Color = vec4(1.0, 0.133, 0.0065, 1.0);
uniform float _Alpha = 1.0, _Length = 1.0, _Width = 1.2, _GuideLength = 0.0, _FadeLookAhead = 4.0;

out vec4 fragment;

void main()
{
    float along = uv.y * _Width; // metres; the vertex colour has them too, but only whole ones
    float arrow = fract(uv.y * 0.5 - cameraPosition.w * 0.8 + abs(uv.x - 0.5) * 0.9);
    float shape = smoothstep(0.42, 0.46, arrow) * (1.0 - smoothstep(0.92, 0.96, arrow));
    float edge = smoothstep(0.0, 0.06, uv.x) * smoothstep(1.0, 0.94, uv.x);
    // The way back to the line is conspicuous, the line itself subtle.
    float leading = 1.0 - smoothstep(_GuideLength, _GuideLength + _FadeLookAhead, along);
    float ends = smoothstep(0.0, _FadeLookAhead, along) * (1.0 - smoothstep(_Length * 0.6, _Length, along)) * mix(0.6, 1.0, leading);
    fragment = vec4(finish(_Color.rgb * 1.6, 1.0).rgb, (0.18 + 0.75 * shape) * edge * ends * _Alpha * _Color.a);
}
#endif
