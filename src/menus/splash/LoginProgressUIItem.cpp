#include "menus/splash/LoginProgressUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/ui/Image.h"
#include "ui/widgets/VlLocalize.h"
#include "web/login/AuthenticationManager.h"

#include <cmath>
#include <map>

/// What the player reads at a step, and how much of the bar it fills.
struct StepLook
{
    const char* Key;
    float Fill;
};

static const std::map<LoginStep, StepLook> STEPS = {{LoginStep::Configuration, {"auth.connecting", 0.15f}},
                                                    {LoginStep::Session, {"auth.logging_in", 0.35f}},
                                                    {LoginStep::Player, {"auth.loading_player", 0.6f}},
                                                    {LoginStep::Regions, {"auth.finding_region", 0.85f}},
                                                    {LoginStep::Menu, {"global.loading", 1}},
                                                    {LoginStep::Update, {"auth.error_out_of_date", 0}}};

static constexpr float BAR_SPEED = 12; ///< how many times in a second the bar would go the way that it has left

void LoginProgressUIItem::OnLateUpdate()
{
    Component::OnLateUpdate();
    const auto login = AuthenticationManager::Instance();
    if (!login)
        return;
    const auto& [key, fill] = STEPS.at(login->Step());
    m_Text->SetKey(key);
    m_Bar->SetFill(std::lerp(fill, m_Bar->Fill(), std::exp(-BAR_SPEED * Time::Delta)));
}

COMPONENT(LoginProgressUIItem)
