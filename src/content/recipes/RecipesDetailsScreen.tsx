/*
 * Shows the recipe selected in `RecipesReducer` as one list: description and facts above the
 * ingredient rows, buttons and preparation below them. The screen owns `openProductId`, so that
 * one panel at most is open, and passes it to the rows and the buttons. A panel's draft stays in
 * `ProductReducer` until it is applied to `dataRecipesDetails`, for instance when another panel
 * opens or a button below the list is pressed. Until the recipe has been loaded, the load status
 * takes the place of the list.
 */
import { useCallback, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { useReloadOnStoreChange } from '@/account/session/useReloadOnStoreChange';
import { type Id, isSameId } from '@/api/parser';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { ItemType } from '@/catalog/product/product.state';
import { useOwnPanel } from '@/catalog/product/useOwnPanel';
import { Glyph, type GlyphName } from '@/ui/assets';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { ExpandableList } from '@/ui/kit/ExpandableList';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { PostBreadcrumbs } from '../posts/PostBreadcrumbs';
import { PostImage } from '../posts/PostImage';
import { useLoadPost } from '../posts/useLoadPost';
import { RecipeProductRow } from './RecipeProductRow';
import {
  addRecipeToCart,
  addRecipeToList,
  apiGetRecipesDetails,
  applyPanelQuantity,
  chooseRecipe,
} from './recipes.actions';
import { type Recipe, type RecipeProduct, getRecipesDetailsSuccess } from './recipes.state';

type RecipeProps = { recipe: Partial<Recipe> };
/**
 * `openProductId` is undefined while no panel is open, and `onPanelChange` without an argument
 * closes the open one.
 */
type PanelProps = { openProductId: Id | undefined; onPanelChange: (productId?: Id) => void };

const Heading = ({ children }: { children: string }) => (
  <VemoText accessibilityRole="header" fontWeight="700" size="h5" styles={styles.heading}>
    {children}
  </VemoText>
);

/**
 * Leaves out the title too if the text is missing or empty, so that no heading stands alone.
 */
const TitledText = ({ title, text }: { title: string; text?: string }) =>
  text ? (
    <>
      <Heading>{title}</Heading>
      <VemoText styles={styles.passage}>{text}</VemoText>
    </>
  ) : null;

function RecipeFacts({ recipe }: RecipeProps) {
  const { recipe_preparation_time: min, recipe_serves: people, recipe_difficulty: quantity } = recipe;
  // A fact without a value is skipped. With 30 minutes, no number of people and a difficulty, the
  // list has the hourglass and the fire. Each glyph occurs once at most, so its name can be the
  // React key below.
  const facts: (readonly [GlyphName, string])[] = [
    ...(min ? [['hourglass', strings('recipes.min', { min })] as const] : []),
    ...(people ? [['people', strings('recipes.people', { people })] as const] : []),
    ...(quantity ? [['fire', strings('recipes.difficulty', { quantity })] as const] : []),
  ];
  if (facts.length === 0) return null;
  return (
    <>
      <Heading>{strings('recipes.information')}</Heading>
      {facts.map(([glyph, text]) => (
        <View key={glyph} style={styles.fact}>
          <Glyph color={TextColors.accent} name={glyph} size={18} />
          <VemoText styles={styles.factText}>{text}</VemoText>
        </View>
      ))}
    </>
  );
}

/**
 * The heading of the products belongs to the list's header, because the products themselves are
 * the list's entries. It is left out for a recipe without products.
 */
const RecipeHeader = ({ recipe }: RecipeProps) => (
  <View style={styles.text}>
    <VemoText accessibilityRole="header" color={Colors.primary} fontWeight="700" size="h4">
      {recipe.title}
    </VemoText>
    <VemoText color={TextColors.quiet} size="small" styles={styles.date}>
      {recipe.published_at}
    </VemoText>
    <PostImage name={recipe.image} style={styles.picture} />
    <TitledText text={recipe.content} title={strings('label.description')} />
    <RecipeFacts recipe={recipe} />
    {recipe.recipe_products?.length ? <Heading>{strings('label.products')}</Heading> : null}
  </View>
);

/** Buttons that add all ingredients to the cart or to a list. */
function IngredientButtons({ openProductId }: Pick<PanelProps, 'openProductId'>) {
  const dispatch = useAppDispatch();
  // The flag belongs to the cart, not to this button, so loading that starts elsewhere in the cart
  // shows here too.
  const isChanging = useAppSelector(({ CartReducer }) => CartReducer.isLoading);
  return (
    <View style={styles.actions}>
      <VemoButton
        buttonText={strings('button.add')}
        loading={isChanging}
        onPress={() => void dispatch(addRecipeToCart(openProductId))}
      />
      <VemoButton
        buttonText={strings('button.addToList')}
        fullWidth={false}
        iconLeft={<Glyph color={TextColors.accent} name="options-vertical" size={18} />}
        iconLeftMargin={0.25}
        onPress={() => dispatch(addRecipeToList(openProductId))}
        type="text"
      />
    </View>
  );
}

const keyOf = ({ product_id }: RecipeProduct) => String(product_id);
/**
 * One shared array, so that a recipe without products gives the list the same `data` in each
 * render. A literal `[]` as the default would be a new array every time.
 */
const noProducts: RecipeProduct[] = [];

function RecipePage({ recipe, openProductId, onPanelChange }: RecipeProps & PanelProps) {
  const { recipe_products: products = noProducts } = recipe;
  // Depends on `openProductId`, so the function changes when another panel opens, and the rows
  // then get their new `wasOpenedLast`.
  const renderEntry = useCallback(
    (product: RecipeProduct, reveal: (view: ViewInstance | null) => void) => (
      <RecipeProductRow
        wasOpenedLast={product.product_id === openProductId}
        onPanelChange={onPanelChange}
        product={product}
        reveal={reveal}
      />
    ),
    [onPanelChange, openProductId],
  );
  return (
    <ExpandableList
      ListFooterComponent={
        <View style={styles.text}>
          {products.length > 0 && <IngredientButtons openProductId={openProductId} />}
          <TitledText text={recipe.recipe_preparation} title={strings('label.preparation')} />
        </View>
      }
      ListHeaderComponent={<RecipeHeader recipe={recipe} />}
      contentContainerStyle={styles.page}
      data={products}
      keyExtractor={keyOf}
      renderEntry={renderEntry}
    />
  );
}

/** The selected recipe with its ingredients. */
export function RecipesDetailsScreen() {
  const { dataRecipesDetails: recipe, idSelectRecipes: id } = useAppSelector(({ RecipesReducer }) => RecipesReducer);
  const dispatch = useAppDispatch();
  const [openProductId, setOpenProductId] = useState<Id>();
  const changePanel = useCallback(
    (productId?: Id) => {
      // Here `openProductId` is still the panel that is about to close. When the customer goes
      // from product 7 to product 9, the draft of 7 is applied first, and then 9 becomes the open
      // one. Nothing is applied if no panel was open or no quantity was chosen in it.
      dispatch(applyPanelQuantity(openProductId));
      setOpenProductId(productId);
    },
    [dispatch, openProductId],
  );
  // The condition tells whether the product state still belongs to the open panel. The id alone
  // isn't enough: the same product can be there with another `item_type`, while
  // `prepareProductPanel` marks its product as `RECIPES`. Without an open panel there is nothing
  // to check.
  useOwnPanel(
    openProductId === undefined
      ? undefined
      : ({ data }) => data?.item_type === ItemType.RECIPES && isSameId(data.product_id, openProductId),
  );
  const loading = useLoadPost({
    id,
    post: recipe,
    select: chooseRecipe,
    succeeded: getRecipesDetailsSuccess,
    load: apiGetRecipesDetails,
  });
  // Another store can have other prices, so the recipe is fetched again. The reducer keeps the
  // customer's quantities if the response has the same `post_id`, and recalculates the totals of
  // changed quantities with the new prices.
  useReloadOnStoreChange(loading.onRetry);
  // The details are an empty object at first and after `chooseRecipe`, so a missing `post_id`
  // means that this recipe hasn't arrived. A refetch doesn't empty them by itself, so the page can
  // stay while it runs.
  return (
    <View style={styles.screen}>
      <PostBreadcrumbs list={strings('title.recipes')} title={recipe.title} />
      {recipe.post_id === undefined ? (
        <LoadStatus {...loading} empty={strings('news.emptyList')} />
      ) : (
        <RecipePage onPanelChange={changePanel} openProductId={openProductId} recipe={recipe} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  page: { paddingBottom: Style.PADDING3 },
  text: { paddingHorizontal: Style.PADDING_LESS0 },
  date: { marginTop: 2, marginBottom: 12 },
  picture: { width: '100%', height: 200, borderRadius: 8 },
  heading: { marginTop: 20, marginBottom: 8 },
  passage: { lineHeight: 1.5 * Style.FONT_SIZE },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 4 },
  factText: { flex: 1 },
  actions: { alignItems: 'center', gap: 4, paddingTop: 16 },
});
