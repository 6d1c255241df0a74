/*
 * Shows a long list with a few row objects that are moved to wherever the view is and filled anew
 * by the owner. Setup gives the content the height of the whole list and puts the rows at its top.
 * When the content moves, OnMoved turns its position into the entry of the first row and, if that
 * differs from m_First, moves the rows and raises OnScroll. An empty m_First therefore forces the
 * next OnMoved to ask the owner again.
 */
#include "ui/widgets/DynamicScrollRect.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Rect.h"
#include "engine/ui/Selectable.h"

#include <cmath>

static constexpr int EXTRA_ENTRY_COUNT = 3; ///< the rows beyond those that fit into the view
static constexpr float SLACK = 0.01;        ///< the part of a row that counts as out of sight

/// The entry of the first row when the list is scrolled so far: the last one above the view.
static int FirstRowAt(float top)
{
    // The slack lets a position that falls just short of a row count as being on it: 4.995 gives 5
    // and so entry 4, but 4.98 gives 4 and so entry 3.
    return std::max(static_cast<int>(top + SLACK) - 1, 0);
}

void DynamicScrollRect::OnCreate()
{
    ScrollView::OnCreate();
    Changed.Add(this, [this](glm::vec2) { OnMoved(); });
}

void DynamicScrollRect::OnLateUpdate()
{
    if (std::exchange(m_HasJumped, false)) // only now, since after Setup the owner may lead back
        Stop();
    ScrollView::OnLateUpdate();
    // The test of m_MaxEntries keeps this from running before Setup, when no row has been measured
    // yet.
    if (m_MaxEntries > 0 && CountRows() > std::ssize(Content()->Object().Children())) // the view has grown
    {
        MakeRows();
        m_First.reset();
        OnMoved();
    }
}

int DynamicScrollRect::ConcurrentEntries() const
{
    return static_cast<int>(std::ceil(Viewport()->Size().y / m_EntryHeight));
}

int DynamicScrollRect::CountRows() const
{
    // A view 500 high with rows 120 apart fits 5 entries when rounded up, so it gets 8 rows, or
    // fewer if the list is shorter.
    return std::min(ConcurrentEntries() + EXTRA_ENTRY_COUNT, m_MaxEntries);
}

void DynamicScrollRect::Setup(int maxEntries)
{
    for (const auto& [part, name] : {std::pair(Content(), "content"), std::pair(Viewport(), "viewport")})
        if (!part)
            return Log::Warning(
                Format("[DynamicScrollRect] {0}: ScrollRect doesn't have '{1}' object set", Object().Name, name), this);

    m_MaxEntries = maxEntries;
    MakeRows();
    // The spacing after the last row is taken off again: 10 rows of 100 with a spacing of 10 make
    // 1090, not 1100.
    Content()->SetSize({0, static_cast<float>(maxEntries) * m_EntryHeight - m_EntrySpacing});
    Content()->SetPosition({0, 0});
    m_HasJumped = true;
    m_First.reset();
    PlaceRows(0);
}

void DynamicScrollRect::MakeRows()
{
    auto& content = Content()->Object();
    // Even an empty list needs one row to measure; PlaceRows then hides it.
    if (content.Children().empty())
        m_Row->Instantiate(&content); // shows how high they are
    // This has to be known before CountRows is called below, which divides by it; the minimum of 1
    // rules out a division by zero.
    m_EntryHeight = std::max(Rect::Of(*content.Children().front()).Size().y + m_EntrySpacing, 1.0f);

    while (std::ssize(content.Children()) < CountRows())
        m_Row->Instantiate(&content);

    if (!m_DebugMode)
        return;
    Log::Info(Format("[DynamicScrollRect] Single entry height: {0}", m_EntryHeight), this);
    Log::Info(Format("[DynamicScrollRect] Concurrent entries: {0}", ConcurrentEntries()), this);
    Log::Info(Format("[DynamicScrollRect] Entries updated with every {0}% of the scroll", 1.0f / m_MaxEntries), this);
}

float DynamicScrollRect::Range() const
{
    return std::max((Content()->Size().y - Viewport()->Size().y) / m_EntryHeight, 0.0f);
}

void DynamicScrollRect::ScrollToIndex(int index)
{
    // An index that is already that of the first row keeps the exact position: at 5.4 the first
    // row shows entry 4, so asking for 4 stays at 5.4 instead of moving to 4.
    const float wanted = index == FirstRowAt(m_Top) ? m_Top : static_cast<float>(index);
    const float top = std::clamp(wanted, 0.0f, Range());
    // A call that ends where the list already was doesn't count as a jump, so it cancels the stop
    // that Setup asked for.
    m_HasJumped = top != m_Top;
    Content()->SetPosition({0, top * m_EntryHeight});
    m_First.reset();
    OnMoved();
}

void DynamicScrollRect::OnMoved()
{
    m_Top = std::clamp(Content()->Position().y / m_EntryHeight, 0.0f, Range());
    const int first = FirstRowAt(m_Top);
    if (first == m_First)
        return;
    PlaceRows(first);
    // After a reset there is no old entry to compare with, so the selection stays on its row.
    if (m_First)
        FollowSelected(first - *m_First);
    m_First = first;
    if (m_DebugMode)
        Log::Info(Format("[DynamicScrollRect] Scroll position: {0}\nCurrent index: {1} [{2}]", 1 - Position().y, first,
                         m_Top),
                  this);
    OnScroll(first);
}

void DynamicScrollRect::PlaceRows(int first) const
{
    for (int entry = first; const auto& row : Content()->Object().Children())
    {
        Rect::Of(*row).SetPosition({0, static_cast<float>(-entry) * m_EntryHeight});
        // Rows past the end of the list are only hidden, ready for a longer one.
        row->SetActive(entry < m_MaxEntries);
        ++entry;
    }
}

void DynamicScrollRect::FollowSelected(int places) const
{
    const auto rows = Content()->Object().Children();
    // An entry moves up by as many rows as the list went down: from first entry 4 to 6, the one in
    // row 3 is now in row 1. The control at the same place in that row is selected, which needs
    // all rows to have the same controls. If the entry has left the rows, the selection isn't
    // moved.
    for (int before = 0; before < std::ssize(rows); ++before)
    {
        const auto controls = rows[before]->GetAllBelow<Selectable>(Which::All);
        const auto selected = std::ranges::find(controls, EventSystem::Selected());
        const int now = before - places;
        if (selected != controls.end() && now >= 0 && now < std::ssize(rows))
            return EventSystem::Select(rows[now]->GetAllBelow<Selectable>(Which::All).at(selected - controls.begin()));
    }
}

COMPONENT(DynamicScrollRect)
