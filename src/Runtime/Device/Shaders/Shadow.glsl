// What the light sees of figures: how far each is, and how much of it there is while it fades.
#ifdef VERTEX
void main() { Place(); }
#else
void main() { oColour = vec4(gl_FragCoord.z * _GlobalAlpha, _GlobalAlpha, 0.0, 1.0); }
#endif
