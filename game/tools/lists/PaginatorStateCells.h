#pragma once

#include "game/ui/zorvik/scroll/PaginatorCell.h"

namespace engine {
class Text;
}

namespace tools {

// Writes down how its page stands in the list.
class PaginatorHeaderCell : public ui::zorvik::PaginatorCell {
 public:
  void Fields(engine::Fields& f) override;
  void SetData(Ref<ui::zorvik::PaginatorData> page) override;

 protected:
  void OnDataChange(const Ref<ui::zorvik::PaginatorData>&) override { UpdateCellWithData(); }
  void UpdateCellWithData();
  virtual std::string Describe() const;

 private:
  Ref<Text> _label;
};

// Follows each thing of its page by itself, too, as a page of one, and adds how near each of them is.
class PaginatorFooterCell final : public PaginatorHeaderCell {
 public:
  void SetData(Ref<ui::zorvik::PaginatorData> page) override;
  // The paginator still has them.
  void OnDestroy() override { Unbind(); }

  std::vector<Ref<ui::zorvik::PaginatorData>> SubData;

 private:
  void Unbind();
  std::string Describe() const override;

  Ref<SerialDisposable> _followingSubData = AddTo(this, New<SerialDisposable>());
};

}  // namespace tools
