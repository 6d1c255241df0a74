#include "economy/crates/CrateStand.h"

#include "core/settings/ItemSettings.h"
#include "engine/animation/Animator.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"

void CrateStand::SetCrate(const std::string& crateType)
{
    Clear();
    if (const auto model = ItemSettings::GetCratePrefab(crateType))
        m_CrateIcon = model->Instantiate(&Object());
    else
        Log::Warning(Format("Cannot find crate: {0}", crateType));
}

void CrateStand::OpenLid()
{
    if (m_CrateIcon)
        m_CrateIcon->Get<Animator>()->Set("Open", true);
}

void CrateStand::Clear()
{
    if (m_CrateIcon)
        m_CrateIcon->Destroy();
}

COMPONENT(CrateStand)
