#include "engine/world/Visual.h"

static std::vector<Visual*> s_Running;

const std::vector<Visual*>& Visual::All()
{
    return s_Running;
}

void Visual::OnEnable()
{
    Component::OnEnable();
    s_Running.push_back(this);
}

void Visual::OnDisable()
{
    Component::OnDisable();
    std::erase(s_Running, this);
}
