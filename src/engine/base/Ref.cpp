/*
 * Builds and throws the error for using an empty Ref.
 */
#include "engine/base/Ref.h"

#include "engine/base/Errors.h"

void ThrowEmptyReference(std::string_view type)
{
    throw EmptyReference("An empty reference to " + std::string(type) + " was used");
}
