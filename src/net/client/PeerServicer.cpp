#include "net/client/PeerServicer.h"

#include "engine/scene/ComponentClass.h"

void PeerServicer::OnUpdate()
{
    Component::OnUpdate();
    if (const auto service = Service) // a copy, since it may set another one
        service();
}

COMPONENT(PeerServicer)
