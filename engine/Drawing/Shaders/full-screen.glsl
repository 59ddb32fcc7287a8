// One triangle over the whole target, without a mesh.

#ifdef VERTEX
#define passed out
#else
#define passed in
#endif

passed vec2 uv;

#ifdef VERTEX
void main()
{
    uv = vec2(gl_VertexID == 1 ? 2.0 : 0.0, gl_VertexID == 2 ? 2.0 : 0.0);
    gl_Position = vec4(uv * 2.0 - 1.0, 1.0, 1.0);
}
#endif
