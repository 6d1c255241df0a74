#include "hud/cooldowns/CooldownUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"

bool CooldownUIItem::IsActive() const
{
    return Object().IsActiveSelf();
}

void CooldownUIItem::Setup(::PowerupType type, Asset<Texture> icon, float seconds)
{
    if (!IsActive())
        m_Length = seconds;
    PowerupType = type;
    m_CurrentTime = seconds;
    m_Icon->SetPicture(std::move(icon));
    Object().SetActive(true);
    Step(0);
}

void CooldownUIItem::Step(float seconds)
{
    m_CurrentTime -= seconds;
    if (m_CurrentTime <= 0)
        return Deactivate();
    m_Progress->SetFill(m_CurrentTime / m_Length);
}

void CooldownUIItem::Deactivate() const
{
    Object().SetActive(false);
}

COMPONENT(CooldownUIItem)
