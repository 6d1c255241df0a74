#pragma once

#include "engine/base/Ref.h"

#include <vector>

class BaseAvatar;

namespace Extensions
{
/// The survivors and then the infected, each in the order given.
std::vector<Ref<BaseAvatar>> SortByInfectionState(std::vector<Ref<BaseAvatar>> avatars);
}
