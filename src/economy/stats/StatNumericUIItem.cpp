#include "economy/stats/StatNumericUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"

void StatNumericUIItem::Setup(std::string name, int32_t value, int32_t next)
{
    m_NameLabel->SetText(std::move(name));
    m_StatLabel->SetText(std::to_string(value));
    if (next != value)
        m_DeltaLabel->SetText(std::to_string(next - value));
    Object().SetActive(true);
}

void StatNumericUIItem::DisplayDelta(bool isShown)
{
    m_DeltaLabel->Object().SetActive(isShown);
}

void StatNumericUIItem::Reset()
{
    m_DeltaLabel->SetText("");
    Object().SetActive(false);
}

bool StatNumericUIItem::IsActive() const
{
    return Object().IsActiveSelf();
}

COMPONENT(StatNumericUIItem)
