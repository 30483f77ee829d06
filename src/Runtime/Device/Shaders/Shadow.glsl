// What the light sees of figures: how far each is, and that there is one.
#ifdef VERTEX
void main() { Place(); }
#else
void main() { oColour = vec4(gl_FragCoord.z, 1.0, 0.0, 1.0); }
#endif
