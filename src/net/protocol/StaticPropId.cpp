/*
 * Hashes a position's text, rounded to tenths, into a prop's id.
 */
#include "net/protocol/StaticPropId.h"

#include "engine/base/Format.h"
#include "engine/base/Hash.h"

int32_t StaticPropId(const glm::vec3& position)
{
    return HashText(Format("({0:F1}, {1:F1}, {2:F1})", position.x, position.y, position.z));
}
