#include "hud/customiser/PositionCustomizerUIItem.h"

#include "core/settings/PlayerPrefsUtil.h"
#include "core/settings/Settings.h"
#include "engine/animation/Animator.h"
#include "engine/input/Input.h"
#include "engine/render/Screen.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Rect.h"
#include "engine/ui/TouchArea.h"
#include "hud/customiser/HUDCustomiserUIViewController.h"
#include "web/cache/GameDataManager.h"

#include <charconv>

// What follows the entry's name in the keys.
static constexpr auto POSITION = "Position";
static constexpr auto SCALE = "Scale";

static constexpr float LARGEST_NUMBER = 1e5f; ///< of a stored text: no screen is as wide

template <class Vector> static std::optional<Vector> Parse(std::string_view text)
{
    Vector numbers;
    for (int i = 0; i < Vector::length(); ++i)
    {
        const auto start = text.find_first_not_of(' ', 1); // after the bracket or the comma
        if (start == text.npos)
            return {};
        const auto [end, error] = std::from_chars(text.data() + start, text.data() + text.size(), numbers[i]);
        text.remove_prefix(end - text.data());
        const bool isWhole = text.size() == 1 || text.starts_with(',');
        if (error != std::errc() || !isWhole || !(std::abs(numbers[i]) <= LARGEST_NUMBER))
            return {};
    }
    return numbers;
}

std::optional<glm::vec2> PositionCustomizerUIItem::ParseVector2(std::string_view text)
{
    return Parse<glm::vec2>(text);
}

std::optional<glm::vec3> PositionCustomizerUIItem::ParseVector3(std::string_view text)
{
    return Parse<glm::vec3>(text);
}

void PositionCustomizerUIItem::SetActive(bool isActive)
{
    OnButtonUp();
    m_IsActive = isActive;
    for (const auto& button : Object().GetAllBelow<Button>(Which::All))
        button->SetEnabled(!isActive);
    if (isActive)
        Object().SetActive(true);
    if (!m_Handle)
        MakeHandle();
    m_Handle->Object().SetActive(isActive);
}

void PositionCustomizerUIItem::OnButtonDown()
{
    if (!m_IsActive)
        return;
    m_StartOffset = glm::vec2(Object().Position()) - Input::MousePosition();
    m_IsChanging = true;
    HUDCustomiserUIViewController::Instance()->SetSelectedHUDItem(this);
}

void PositionCustomizerUIItem::OnButtonUp()
{
    if (!std::exchange(m_IsChanging, false))
        return;
    m_FingerIndex = NO_FINGER;
    Save();
}

void PositionCustomizerUIItem::OnScale(float delta)
{
    SetScale(Object().LocalScale.x + delta);
    KeepOnScreen();
    Save();
}

void PositionCustomizerUIItem::Load()
{
    if (m_ItemEntry.empty())
        return;
    if (const auto position = ParseVector2(PlayerPrefsUtil::GetString(m_ItemEntry + POSITION)))
        m_WantedPosition = *position;
    if (const auto scale = ParseVector3(PlayerPrefsUtil::GetString(m_ItemEntry + SCALE)))
        SetScale(scale->x);
    m_FittedScreen = {};
}

void PositionCustomizerUIItem::Save()
{
    m_WantedPosition = Rect::Of(Object()).Position();
    if (m_ItemEntry.empty())
        return;
    const auto scale = Object().LocalScale;
    PlayerPrefsUtil::SetString(m_ItemEntry + POSITION,
                               Format("({0:F1}, {1:F1})", m_WantedPosition.x, m_WantedPosition.y));
    PlayerPrefsUtil::SetString(m_ItemEntry + SCALE, Format("({0:F1}, {1:F1}, {2:F1})", scale.x, scale.y, scale.z));
}

void PositionCustomizerUIItem::Reset()
{
    m_WantedPosition = m_OriginalPosition;
    Object().LocalScale = glm::vec3(1);
    m_FittedScreen = {};
    PlayerPrefsUtil::DeleteKey(m_ItemEntry + POSITION);
    PlayerPrefsUtil::DeleteKey(m_ItemEntry + SCALE);
}

void PositionCustomizerUIItem::CheckVersion()
{
    if (Settings::Global() && GameDataManager::StoredHUDVersion < Settings::Global()->HUDVersion)
        Reset();
}

void PositionCustomizerUIItem::OnCreate()
{
    Component::OnCreate();
    m_WantedPosition = m_OriginalPosition = Rect::Of(Object()).Position();
    CheckVersion();
    Load();
}

void PositionCustomizerUIItem::OnLateUpdate()
{
    Component::OnLateUpdate();
    if (m_IsChanging)
        FollowPointer();
    else if (std::exchange(m_FittedScreen, Screen::Size) != Screen::Size)
        Rect::Of(Object()).SetPosition(m_WantedPosition);
    else
        return;
    KeepOnScreen();
}

void PositionCustomizerUIItem::MakeHandle()
{
    const auto handle = m_HandleTemplate->Instantiate(&Object());
    const auto area = handle->Get<TouchArea>();
    area->Pressed.Add(this, &PositionCustomizerUIItem::OnButtonDown);
    area->Released.Add(this, &PositionCustomizerUIItem::OnButtonUp);
    m_Handle = handle->Get<Animator>();
}

void PositionCustomizerUIItem::SetBlinking(bool isBlinking) const
{
    if (m_Handle)
        m_Handle->Set("Blink", isBlinking);
}

void PositionCustomizerUIItem::SetScale(float scale) const
{
    Object().LocalScale = glm::vec3(glm::clamp(scale, m_MinimumScale, m_MaxismumScale));
}

void PositionCustomizerUIItem::FollowPointer()
{
    if (!Input::HasTouchScreen())
        return Rect::Of(Object()).MoveToScreen(Input::MousePosition() + m_StartOffset);
    const auto touches = Input::Touches();
    if (touches.size() != 1)
        return;
    const auto& touch = touches.front();
    if (std::exchange(m_FingerIndex, touch.Finger) == touch.Finger)
        Rect::Of(Object()).MoveToScreen(touch.Position + m_StartOffset);
    else
        m_StartOffset = glm::vec2(Object().Position()) - touch.Position;
}

void PositionCustomizerUIItem::KeepOnScreen() const
{
    auto& rect = Rect::Of(Object());
    const auto corners = rect.Corners();
    const auto back = glm::max(-corners[0], 0.0f) + glm::min(Screen::Size - corners[2], 0.0f);
    if (back != glm::vec2(0))
        rect.MoveToScreen(glm::vec2(Object().Position()) + back);
}

COMPONENT(PositionCustomizerUIItem)
