#include "combat/weapons/MuzzleFlash.h"

#include "core/settings/PerformanceManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/world/Flare.h"
#include "engine/world/ModelRenderer.h"
#include "engine/world/PointLight.h"

static constexpr float FAINTEST = 0.01f;

void MuzzleFlash::OnCreate()
{
    m_Renderer = Object().GetBelow<ModelRenderer>(Which::All);
    m_Flare = Object().GetBelow<Flare>(Which::All);
    m_Light = Object().GetBelow<PointLight>(Which::All);
    SetFade(0);
}

void MuzzleFlash::Show()
{
    if (!IsRunning()) // as behind a scope: it would flash when the weapon is next seen
        return;
    m_ShownInFrame = Time::Frame;
    SetFade(1);
}

void MuzzleFlash::OnUpdate()
{
    if (m_FadeAmount >= FAINTEST && m_ShownInFrame != Time::Frame) // however long a frame is, one shows it
        SetFade(m_FadeAmount - m_FadeSpeed * Time::Delta);
}

void MuzzleFlash::SetFade(float amount)
{
    m_FadeAmount = amount;
    const bool isSeen = amount >= FAINTEST;
    const auto showSprite = [&](const auto& sprite) {
        sprite->SetEnabled(isSeen && m_SpriteEnabled);
        sprite->Tint.a = amount * m_SpriteIntensity;
    };
    if (m_Renderer)
        showSprite(m_Renderer);
    if (m_Flare)
        showSprite(m_Flare);
    if (!m_Light)
        return;
    m_Light->SetEnabled(isSeen && m_LightingEnabled && PerformanceManager::Instance()->IsRealtimeLightingEnabled());
    m_Light->Range = m_LightRange;
    m_Light->Intensity = amount * m_LightIntensity;
}

COMPONENT(MuzzleFlash)
