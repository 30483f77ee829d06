// Stands in for what a graphics card refuses and nothing plainer can replace.
#ifdef VERTEX
void main() { gl_Position = vec4(2.0, 2.0, 2.0, 1.0); }
#else
void main() { oColour = vec4(0.0); }
#endif
