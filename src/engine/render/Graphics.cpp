#include "engine/render/Graphics.h"

#include <epoxy/gl.h>

void Graphics::CountDrawCall(int triangles)
{
    ++DrawCalls;
    const int before = std::exchange(Triangles, Triangles + triangles);
    if (!HasCard && before / PORTION != Triangles / PORTION) // a card would carry the unfinished picture to its memory
        glFlush();
}
